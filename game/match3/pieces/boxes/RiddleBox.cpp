/*
 * Counts hits on a box and, when the count runs out, throws several chips of one randomly chosen
 * kind onto other cells. SpawnItem does the counting and starts SpawnRoutine, which waits for the
 * board, picks the targets, lets the chips fly and puts them in place of the old ones after the
 * longest flight. The list of kinds with their weights comes from the cell and must not be empty,
 * or the box takes itself off when it is placed. The counter is reset as the throw starts, while
 * the picture follows later.
 */
#include "game/match3/pieces/boxes/RiddleBox.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/boxes/ChipCreator.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(RiddleBox) {
    type.Base<GoalChip>();
    type.Fields<&RiddleBox::processParticles, &RiddleBox::bodyRenderer, &RiddleBox::looks>();
}

// A negative number of moves counts as 0, which makes the first hit a throw. The items are
// appended to _chipSet, so this is meant to run once for a box.
void RiddleBox::ReadCell(const CellData& cell) {
    _eventCountBorn = SessionAssistant::EventCount();
    _matchSpawn = _matchSpawnCounter = std::max(0, cell.riddleBoxSpawnMoves);
    _spawnItemCount = cell.riddleBoxSpawnCount;
    for (const RiddleBoxItems& item : cell.riddleBoxItems) _chipSet.Collection.push_back({item.itemId, item.weight});
    ShowState();
}
void RiddleBox::WhenPlaced() {
    if (!_chipSet.Collection.empty()) return;
    Log::Error("{},{}: [RiddleBox.Initialize(CellData)]::: Not have spawn items!!!", X(), Y());
    HideChip();
}
// Index 1 is the closed look and index 0 the one that is ready to throw, so looks needs at least
// two sprites.
void RiddleBox::ShowState() { bodyRenderer->sprite = looks.at(_matchSpawnCounter > 0 ? 1 : 0); }

void RiddleBox::SpawnItem() {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    if (SessionAssistant::EventCount() < _eventCountBorn || !logic || !logic->IsPlaying() || logic->IsFinished()) return;
    AnimationExtension::PlayAnimation(animController, Constants::BLOCK_CRUSH_ANIM);
    // The counter is tested before it is lowered, so a box with _matchSpawn 2 knocks at the first
    // hit (2 to 1) and the second (1 to 0) and throws at the third. At the second knock ShowState
    // already shows the ready look.
    if (_matchSpawnCounter-- > 0) {
        AudioAssistant::Shot("RiddleBoxKnock");
        return ShowState();
    }
    _eventCountBorn = SessionAssistant::EventCount();
    // The -1 left by the test above is overwritten before the routine runs, so hits during the
    // wait count towards the next throw.
    _matchSpawnCounter = _matchSpawn;
    Run(SpawnRoutine());
}

Routine RiddleBox::SpawnRoutine() {
    processParticles->Play();
    // The holds are taken after this wait, and the targets are drawn later still, so the choice
    // fits the board as it is when the chips set off.
    co_await Until([] { return SessionAssistant::main->CanIWait(); });
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    // One draw decides the kind for the whole throw; the weights set how likely a kind is, not how
    // many chips of it fly.
    std::vector<Throw> thrown = FindTargets(_chipSet.GetRandomWeightedItem(Utils::Chance()).Chip);
    processParticles->Stop();
    AudioAssistant::Shot("RiddleBoxThrow");
    ShowState();
    float longest = 0;
    // The flights start together and may differ in length. Waiting for the longest one means that
    // no chip is put into its cell while it is still in the air.
    for (Throw& each : thrown) longest = std::max(longest, Fly(each));
    co_await Seconds(longest);
    for (Throw& each : thrown) {
        // The old chip stays in its cell until the new one has landed. It has to go before SetChip
        // gives the cell its new owner.
        if (Chip* old = each.target->GetChip()) old->DestroyChip(true);
        each.target->SetChip(each.chip);
        each.chip->artRootComponent->SetLayer(Constants::DEFAULT_RENDER_LAYER);
    }
}

// As many as the board has room for. Fruit that a goal wants and that comes no more is left where it is.
std::vector<RiddleBox::Throw> RiddleBox::FindTargets(int kind) {
    std::vector<Throw> found;
    // Ends when the wanted number is found, when no cell passes the filters or when the kind
    // cannot be made. A shorter or empty list is a normal result, and the caller then waits for
    // fewer flights or none.
    while (static_cast<int>(found.size()) < _spawnItemCount) {
        // The first filter leaves out cells that were drawn already. Their old chips are still in
        // place until the landing, so without it two chips could head for the same cell.
        Slot* target = FieldAssistant::main->GetRandomSlot(
            [&](const Slot& slot) { return std::ranges::none_of(found, [&](const Throw& each) { return each.target.Get() == &slot; }); },
            [](const Slot& slot) {
                // This test has to come before the next line, which reads the chip's id without
                // checking for null.
                if (!SessionAssistant::CanReplaceChip(slot, {.simple = true})) return false;
                const int old = slot.GetChip()->id;
                return ChipSet::HasChip(old) || !SessionAssistant::logic->CollectionItem(old);
            });
        Chip* chip = target ? ChipCreator::GetChip(kind, object->Position()) : nullptr;
        if (target && !chip) Log::Error("{},{}: a riddle box cannot throw {}", X(), Y(), kind);
        if (!chip) break;
        chip->object->SetParent(object, Keep::WorldPlace);   // it goes with the box if the level is left now
        found.push_back({target, chip});
    }
    return found;
}

// Lifts the chip above the board and returns the seconds of its flight, which SpawnRoutine needs
// for its wait. The punch is half a unit long in a random direction, so chips thrown together
// spread out.
float RiddleBox::Fly(Throw& thrown) {
    thrown.chip->artRootComponent->SetLayer(Constants::PARTICLES_RENDER_LAYER);
    const Vec3 punch = Utils::Rotate2DVec({0, 0.5f, 0}, static_cast<float>(Utils::Chance().Below(360)));
    return AnimationAssistant::main->CollectElemFlyTo(
        thrown.chip->object, thrown.target->object->Position(),
        {.punchVec = punch, .rotate = 0.00001f, .startScale = 0.5f, .upScale = 0.9f, .endScale = 0.7f, .fade = true, .speed = 8});
}

bool RiddleBox::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
