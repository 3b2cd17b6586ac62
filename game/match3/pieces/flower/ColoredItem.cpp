/*
 * Runs a flower that goes through a list of colours, one per line that it is part of. Its id is
 * its present colour, so TakeColor keeps the chip set and the board's plan in step with it.
 * ChangeColor moves to the next colour and starts ColorRoutine, or FadeRoutine after the last.
 * Both report to the goals, so a flower with three colours counts three times. Blasts do nothing
 * to it.
 */
#include "game/match3/pieces/flower/ColoredItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/flower/ColoredItemResource.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(ColoredItem) {
    type.Base<GoalChip>();
    type.Field<&ColoredItem::parts>();
}

// Gives null when the resource is missing, which lets WhenPlaced use it as a test as well.
static Sprite* PetalOf(int colour) {
    auto* looks = ResourceManager::GetResource<ColoredItemResource>(Constants::PATH_TO_COLORED_ITEM_BUILD_SETTINGS);
    return looks ? looks->GetSpriteByID(colour) : nullptr;
}

void ColoredItem::ReadCell(const CellData& cell) {
    _eventCountBorn = SessionAssistant::EventCount();
    _colorEnumeration = ReadColourList(cell.coloredItemTargetColors);
    // Takes on the first colour without touching the petals; they are painted in WhenPlaced, once
    // all colours have been checked.
    if (!_colorEnumeration.empty()) TakeColor(_colorEnumeration[0]);
}
void ColoredItem::WhenPlaced() {
    // The test for an empty list is needed, because all_of is true for one and the flower would
    // stay without a colour.
    if (!_colorEnumeration.empty() && std::ranges::all_of(_colorEnumeration, PetalOf)) return ForceUpdateColor();
    Log::Error("{},{}: a flower cannot have these colours", X(), Y());
    HideChip();
}

// Lines, the board's plan and the chip set know it by its colour.
void ColoredItem::TakeColor(int colour) {
    // The old id has to be signed off before it is overwritten, and the new one signed on after
    // that, or the chip set would count the wrong colours.
    ChipSet::OnDestroy(id);
    id = colour;
    ChipSet::OnCreate(id);
    if (parentSlot) FieldAssistant::main->field->chips(X(), Y()) = id;
}
void ColoredItem::ForceUpdateColor() {
    for (auto& part : parts) part->sprite = PetalOf(TargetColor());
}

// Refuses while a change is running and for a second line within the same event count, so one
// event cannot skip a colour.
bool ColoredItem::ChangeColor() {
    if (!_replacingAccess || _eventCountBorn == SessionAssistant::EventCount()) return false;
    _eventCountBorn = SessionAssistant::EventCount();
    _replacingAccess = false;
    SetLockMatch(true);   // no line until its new colour is seen
    matching = true;
    // The index moves on before the test. With three colours the first two lines give index 1 and
    // 2, and the third gives 3, which is past the end, so the flower withers. FadeRoutine does not
    // give back _replacingAccess, so that happens once.
    Run(++_currentIndex < _colorEnumeration.size() ? ColorRoutine() : FadeRoutine());
    return true;
}

Routine ColoredItem::ColorRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);   // the level does not end before the goal has it
    AudioAssistant::Shot("FlowerTurn");
    // The id changes at once while the petals follow one by one; the lock set in ChangeColor keeps
    // lines away meanwhile.
    TakeColor(_colorEnumeration[_currentIndex]);
    for (auto& part : parts) {
        part->sprite = PetalOf(TargetColor());
        co_await Seconds(TIME_OUT);
    }
    // Reported after the last petal has turned, whereas FadeRoutine reports before the first one
    // fades.
    CollectColor();
    matching = false;
    SetLockMatch(false);
    _replacingAccess = true;
}

Routine ColoredItem::FadeRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);
    CollectColor();
    for (auto& part : parts) {
        part->color = {1, 1, 1, 0};
        co_await Seconds(TIME_OUT);
    }
    // The cell was closed for a piece that stays put. It is opened to falling chips before
    // ParentRemove, while parentSlot still leads to it.
    if (parentSlot) {
        parentSlot->slot->locked = false;
        parentSlot->slot->gravity = true;
    }
    ParentRemove();
    Destroy(object);
}
void ColoredItem::CollectColor() { CollectItemData::Report(Constants::ColoredItem, *object, Constants::COLORED_ITEM_COLLECT_EFFECT); }

bool ColoredItem::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
