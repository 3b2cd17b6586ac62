/*
 * Brings a jar down into a basket and out of the game. WhenCreated locks destruction, matching and
 * replacing but leaves gravity alone, and hands the jar to the board for stepping. Step then waits
 * for Collector::Holds and starts CollectRoutine.
 */
#include "game/match3/pieces/Juice.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(Juice) {
    type.Base<Collectible>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Juice::DestroyChipFunction);
}

void Juice::WhenCreated() {
    Collectible::WhenCreated();
    chip->chipType = Chip::JUICE_CHIP_TYPE;
    chip->bonus = Chip::BonusType::Bonus;
    chip->SetLockDestroy(true);
    chip->SetLockMatch(true);
    chip->SetLockReplace(true);
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->StepWithBoard(this);
}

// Destruction is refused: the flag is cleared so that the chip does not go on counting as one
// being destroyed.
void Juice::DestroyChipFunction(bool /*notify*/) { chip->destroing = false; }
bool Juice::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}

void Juice::Step(float /*seconds*/) {
    if (!_doubleCollectBlock && SessionAssistant::main->CanIGravity() && Collector::Holds(*chip)) Run(CollectRoutine());
}

Routine Juice::CollectRoutine() {
    // Set before the first wait and left set on failure, so the goals are asked once; a jar that
    // none takes stays where it is.
    _doubleCollectBlock = true;
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->matching = true;
    co_await Seconds(0.1f);
    if (CollectItemData::Report(cId, *object, Constants::MUSHROOM_COLLECT_EFFECT)) {
        AudioAssistant::Shot(Constants::JAM_BOTTOM_SOUND);
        chip->ParentRemove();
        Destroy(object);
        co_return;
    }
    Log::Warning("<color=red>Error - Not Collect Juice!</color>");
    chip->matching = false;
}
