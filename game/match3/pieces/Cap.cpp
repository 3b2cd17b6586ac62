/*
 * Turns a cap into extra moves when it is destroyed. ReadCell sets how many it holds and the
 * picture for that number; DestroyChipFunction sends a copy to the moves counter while the cap
 * itself dissolves, and adds the moves at the end of the flight.
 */
#include "game/match3/pieces/Cap.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/rules/Goods.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/FlyAnimation.h"

using Match3Engine::Constants;

DESCRIBE(Cap) {
    type.Base<Component>();
    type.Field("renderer", &Cap::Sr);
    type.Field<&Cap::sprites>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Cap::DestroyChipFunction);
}

void Cap::WhenCreated() {
    ChipBehaviour::WhenCreated();
    chip = Get<Chip>();
    chip->chipType = Chip::CAP_CHIP_TYPE;
    chip->friable = true;
    chip->bonus = Chip::BonusType::Bonus;
    chip->SetLockMatch(true);
    chip->SetLockSwap(true);
    chip->SetLockReplace(true);
}

void Cap::ReadCell(const CellData& cell) {
    MovesCount = cell.countFreeMoves;
    // 3 moves show the sprite at index 2. For 0 the index wraps to a huge number, and the picture
    // stays as it is.
    auto index = static_cast<size_t>(MovesCount - 1);
    if (Sr && index < sprites.size()) Sr->sprite = sprites[index];
}

bool Cap::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}

// The moves count when they have flown to their counter. Its cell fills again long before.
Routine Cap::DestroyChipFunction(bool /*notify*/) {
    if (chip->LockDestroy()) {   // it stays, and may be asked again
        chip->destroing = false;
        co_return;
    }
    // Two holds, because the work ends in two steps: `matching` is released after 0.1 seconds,
    // while `flight` lasts until the moves are counted.
    BusyHold flight = SessionAssistant::main->Hold(Busy::Processing);
    BusyHold matching = SessionAssistant::main->Hold(Busy::Matching);
    Ref<FlyAnimation> copy = ContentAssistant::main->GetItem<FlyAnimation>(Constants::MOVECAP_COLLECT_EFFECT, object->Position());
    if (auto* picture = copy ? copy->Get<SpriteRenderer>() : nullptr; picture && Sr) picture->sprite = Sr->sprite;
    // Without a counter on the screen the copy flies to the cap's own place.
    const Vec3 counter = HUDController::GetMovesCounterPos().value_or(object->Position());
    float left = copy ? copy->FlyTo({counter.x, counter.y, 0}, 1, 1) : 0;
    const float dissolve = AnimationExtension::PlayAnimation(chip->animController, "ChipDestroy");
    AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
    co_await Seconds(0.1f);
    matching.Release();
    chip->ParentRemove();
    co_await Seconds(std::max(0.f, dissolve - 0.1f));
    // Just the picture goes. The object must live on, since MovesCount is read after the flight.
    if (chip->artRoot) chip->artRoot->SetActive(false);
    // Takes off what has been waited so far. With a flight of 1.2 seconds and a clip of 0.5, that
    // was 0.1 and 0.4, so 0.7 are left. Without a clip it was still 0.1.
    left -= std::max(0.1f, dissolve);
    if (left > 0) co_await Seconds(left);
    if (LevelLogic* logic = SessionAssistant::logic.Get().Get()) logic->ApplyGoods(ExtraMoves{MovesCount});
    if (copy) Destroy(copy->object);
    Destroy(object);
}
