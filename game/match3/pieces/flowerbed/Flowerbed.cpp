/*
 * Runs a block that loses a rope with each accepted blow and, when none is left, throws its fruit
 * onto random cells and grows its ropes again. TryCrush lowers the level and starts ThrowRoutine,
 * which waits for the board, lets ThrowFruit replace the chips in the chosen cells and then
 * refills through GrowRopes. While _animating is set, blows are ignored. The block is not used up
 * by this, so the cycle can repeat.
 */
#include "game/match3/pieces/flowerbed/Flowerbed.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(Flowerbed::TypeFlowerBed) {
    type.Value("DisActiveRopes", Flowerbed::TypeFlowerBed::DisActiveRopes);
    type.Value("ActiveRopes", Flowerbed::TypeFlowerBed::ActiveRopes);
}
DESCRIBE(Flowerbed) {
    type.Base<Block>();
    type.Fields<&Flowerbed::typeFlowerbed, &Flowerbed::processParticles, &Flowerbed::chipSlots, &Flowerbed::fruits,
                &Flowerbed::levelSprites>();
}

void Flowerbed::Initialize() {
    // The locked slot without gravity keeps the bed in its cell; nothing here opens it again, as
    // the bed stays after a throw.
    slot->locked = true;
    slot->gravity = false;
    // The level starts at the number of sprites, so that many blows empty the bed.
    level = static_cast<int>(levelSprites.size());
    SetTargetsSprites();
    ShowRopes();
}

// --- its ropes

void Flowerbed::ShowRopes() {
    // The two types read the sprites differently. With three sprites and level 2, ActiveRopes
    // shows just index 2, while the other type shows 0 and 1. At level 3 ActiveRopes shows none
    // and the other type all three; at level 0 it is index 0 against none.
    for (int i = 0; i < static_cast<int>(levelSprites.size()); ++i)
        levelSprites[static_cast<size_t>(i)]->SetEnabled(typeFlowerbed == TypeFlowerBed::ActiveRopes ? i == level : i < level);
}

void Flowerbed::ShowCut() const {
    if (typeFlowerbed == TypeFlowerBed::ActiveRopes) ContentAssistant::main->GetItem(Constants::LOCK_CRUSH_EFFECT, object->Position());
    else PoolManager::Show(Constants::FLOWERBED_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::ROPE_CRUSH_SOUND);
}

void Flowerbed::TryCrush() {
    // Blows during a throw or the regrowth, and after the level is finished, cost nothing and make
    // no sound.
    if (_animating || SessionAssistant::logic->IsFinished()) return;
    ShowCut();
    --level;   // on the board's plan its cell stays closed
    ShowRopes();
    if (level <= 0) Run(ThrowRoutine());
}

Routine Flowerbed::GrowRopes() {
    const bool isWater = typeFlowerbed == TypeFlowerBed::ActiveRopes;
    // Counts from 0 up to and including the full number, with a pause after each step: three
    // sprites mean four pauses. When it returns, level is back at its starting value.
    for (level = 0;; ++level) {
        ShowRopes();
        co_await Seconds(isWater ? Constants::FLOWERBED_WATER_UNFILL_TIME : Constants::FLOWERBED_FRUIT_UNFILL_TIME);
        if (level == static_cast<int>(levelSprites.size())) co_return;
    }
}

// --- its fruit

void Flowerbed::SetTargetsSprites() {
    for (auto& fruit : chipSlots) fruit->sprite = fruits->GetSprite(id);
}
// Touches just the first count pictures and stops at the end of the list, so a count beyond it
// does no harm.
void Flowerbed::SetVisibleFuitsOnBox(bool visible, size_t count) {
    for (size_t i = 0; i < std::min(chipSlots.size(), count); ++i) chipSlots[i]->SetEnabled(visible);
}

Routine Flowerbed::ThrowRoutine() {
    _animating = true;
    if (processParticles) processParticles->Play();
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.25f);
    // The bed is still marked as animating after this returns. Blows are let in again once the
    // ropes and the fruit are back, so a cut cannot disturb the level while GrowRopes counts it
    // up.
    co_await ThrowFruit();
    if (processParticles) processParticles->Stop();
    co_await GrowRopes();
    SetVisibleFuitsOnBox(true, chipSlots.size());
    _animating = false;
}

Routine Flowerbed::ThrowFruit() {
    // Both holds end with this routine, before the ropes grow, so the board need not wait for the
    // regrowth.
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    std::vector<Slot*> spare, drawn;
    // Cells with a portal are left out along with those that are not spare. If nothing is left to
    // choose from, the loops below do nothing and the bed goes straight on to regrow.
    FieldAssistant::main->GetSlots([](const Slot& cell) { return SessionAssistant::IsSpare(cell) && !cell.GetPortal(); }, spare);
    Utils::RandomMigrate(drawn, spare, Constants::FLOWERBED_CHIP_CHANGE_COUNT);

    const std::vector<Ref<Slot>> targets(drawn.begin(), drawn.end());
    for (auto& target : targets) target->locked = true;   // another flowerbed may throw, too
    std::vector<Thrown> thrown;
    float longest = 0;
    // One fruit sets off per frame, and one more picture on the bed is hidden with it, so the
    // third throw hides the first three.
    for (auto& target : targets) {
        Chip* fruit = FieldAssistant::main->GetNewSimpleChip(target->x, target->y, object->Position(), id, {}, ChipPlace::Nowhere);
        if (fruit) longest = std::max(longest, ThrowAt(*target, *fruit));
        // The target is noted even if no fruit could be made, because the last loop has to unlock
        // its cell all the same.
        thrown.push_back({target, fruit});
        SetVisibleFuitsOnBox(false, thrown.size());
        co_await EndOfFrame{};
    }
    // The wait starts after the last fruit has set off, so the longest flight time is enough for
    // the earlier ones too.
    if (!thrown.empty()) co_await Seconds(longest);
    for (auto& [target, fruit] : thrown) {
        // Unlocked before the null test, or a cell whose fruit could not be made would stay locked
        // for good.
        target->locked = false;
        if (!fruit) continue;
        // The old chip was kept in its cell during the flight; it makes way before SetChip puts in
        // the new one.
        if (Chip* old = target->GetChip()) old->HideChip();
        target->SetChip(fruit);
        fruit->object->SetLocalPosition({});
        fruit->artRootComponent->SetLayer(Constants::DEFAULT_RENDER_LAYER);
    }
}

// Starts one flight and returns its seconds, from which ThrowFruit takes the longest. The fruit
// belongs to no cell during the flight and is drawn above the board until ThrowFruit puts it back
// on the default layer.
float Flowerbed::ThrowAt(Slot& target, Chip& fruit) {
    fruit.object->SetParent(object, Keep::WorldPlace);   // it goes with the board when the level is left meanwhile
    fruit.artRootComponent->SetLayer(Constants::PARTICLES_RENDER_LAYER);
    // Half a unit to a random side, so that fruit thrown one after another does not follow one
    // path.
    const Vec3 aside = Utils::Rotate2DVec({0, 0.5f, 0}, static_cast<float>(Utils::Chance().Below(360)));
    const float seconds = AnimationAssistant::main->CollectElemFlyTo(fruit.object, target.object->Position(),
                                                                     {.punchVec = aside, .startScale = 0.5f, .upScale = 0.9f});
    // The old chip fades out while the fruit is on its way, but it is removed by ThrowFruit after
    // the landing.
    if (Chip* old = target.GetChip())
        for (auto* picture : old->object->GetAllBelow<SpriteRenderer>()) Tween::Fade(picture, 0, seconds).After(0.1f);
    return seconds;
}

// --- touches

bool Flowerbed::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void Flowerbed::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
