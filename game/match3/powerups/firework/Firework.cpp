/*
 * Carries a firework chip from its colouring to its end. DestroyChipFunction, registered as the
 * destroy operation, waits out a fuse, reports the firework as collected and has
 * TaskChipsDestroyRoutine launch three rockets. That routine takes its cells from FireworkTargets
 * and times each blast to the rocket's arrival. The board is held busy from the fuse until the
 * last rocket has landed.
 */
#include "game/match3/powerups/firework/Firework.h"

#include <algorithm>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/powerups/Blast.h"
#include "game/match3/powerups/firework/FireworkTargets.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/FlyAnimation.h"

using Match3Engine::Constants;

DESCRIBE(Firework) {
    type.Base<Component>();
    type.Field("renderer", &Firework::Sr);
    type.Field<&Firework::sprites>();
    type.Field("rocketStart", &Firework::RocketStart);
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Firework::DestroyChipFunction);
}

void Firework::WhenCreated() {
    ChipBehaviour::WhenCreated();
    chip = Get<Chip>();
    // FireworkTargets goes by this type to keep fireworks out of the targets for fruit and picture
    // goals.
    chip->chipType = Chip::FIREWORK_CHIP_TYPE;
    chip->SetLockReplace(true);
    if (!Sr) Sr = object->GetBelow<SpriteRenderer>(Inactive::Included);
}

void Firework::ReadCell(const CellData& cell) {
    Id = cell.cornColor;
    Initialize();
}
void Firework::Initialize() {
    // ChipSet is given the old id before the change and the new one after it, so the order of
    // these three lines matters.
    ChipSet::OnDestroy(chip->id);
    chip->id = Id;
    ChipSet::OnCreate(chip->id);
    // A negative Id turns into a huge number, so one test covers both ends; out of range, the
    // sprite stays as it was.
    if (static_cast<size_t>(Id) < sprites.size()) Sr->sprite = sprites[static_cast<size_t>(Id)];
}

Routine Firework::DestroyChipFunction(bool /*notify*/) {
    if (chip->LockDestroy()) {   // it stays, and may be asked again
        chip->destroing = false;
        co_return;
    }
    constexpr float kFuse = 0.5f;
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->collapseToPowerup = false;
    chip->matching = true;
    if (chip->animations) chip->animations->PlayDestroyAnimation(chip->animController);
    ContentAssistant::main->GetItem(Constants::FIREWORK_CRUSH_EFFECT, object->Position());
    AudioAssistant::ShotForced(Constants::BombCrushSounds[1], 0.1f);
    co_await Seconds(kFuse);

    CollectItemData::Report(Constants::Firework, *object, Constants::FIREWORK_COLLECT_EFFECT);
    co_await TaskChipsDestroyRoutine(3);
    busy.Release();
    chip->ParentRemove();
    if (chip->animController) co_await Until([this] { return !chip->animController->IsPlaying(); });
    Destroy(object);
}

// The board waits for the slowest of them.
Routine Firework::TaskChipsDestroyRoutine(int rocketCount) {
    float longest = 0.1f;
    const Vec3 start = (RocketStart ? *RocketStart : *object).Position();
    for (Slot* target : FireworkTargets::Choose(rocketCount)) {
        auto* rocket = ContentAssistant::main->GetItem<FlyAnimation>(Constants::ROCKET_EFFECT, start);
        const float flight = rocket ? rocket->FlyTo(target->object->Position(), 1, 1) : 0;
        // The blast is not awaited but given the flight time as its delay. Without the effect that
        // is 0.
        Blast::Explode(*target, Interact::Explosion::Fire, flight);
        AudioAssistant::ShotForced(Constants::BombCrushSounds[0], flight - 0.1f);
        // Flights of 0.6, 0.9 and 0.7 seconds make a wait of 0.9; with no target it is 0.1.
        longest = std::max(longest, flight);
    }
    co_await Seconds(longest);
}
