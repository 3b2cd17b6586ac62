/*
 * Edits the ground of the board: which cells exist, where chips enter, walls, water and baskets. A
 * brush reads the present state from the cell or the plan, lets WishOf decide between putting,
 * taking and nothing, and then changes the plan together with the pieces that show it. The setters
 * for walls, water and baskets return early when the wanted state is already there.
 */
#include "game/devtools/creator/CellBrushes.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorItem.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/board/Constants.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/pieces/Wall.h"
#include "game/match3/pieces/Water.h"

using Match3Engine::Constants;

DESCRIBE(SlotAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&SlotAction::creatorActionType>();
}
DESCRIBE(ClearSlotAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(BurnPointAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&BurnPointAction::creatorActionType>();
}
DESCRIBE(WallAction::WallSide) {
    type.Value("rightWall", WallAction::WallSide::rightWall);
    type.Value("topWall", WallAction::WallSide::topWall);
}
DESCRIBE(WallAction) {
    type.Base<BaseCreatorAction>();
    type.Fields<&WallAction::creatorActionType, &WallAction::ThisWall>();
}
DESCRIBE(WaterAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&WaterAction::creatorActionType>();
}
DESCRIBE(CollectorAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&CollectorAction::creatorActionType>();
}

void SlotAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (Wish wish = WishOf(creatorActionType, cell.exist); wish != Wish::Nothing) cell.SetExist(wish == Wish::Put);
}

void ClearSlotAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    cell.Empty();
    // A missing cell is brought back too, so clearing ends with a cell that exists.
    if (!cell.exist) cell.SetExist(true);
    Board().ForgetCell(cell.X(), cell.Y());
}

void BurnPointAction::DoAction(CreatorSlot& cell) {
    if (!cell.exist) return;
    MarkChanged();
    const Wish wish = WishOf(creatorActionType, cell.isBurnPoint);
    if (wish == Wish::Nothing) return;
    cell.isBurnPoint = wish == Wish::Put;
    if (cell.isBurnPoint) cell.CreateBurnPoint();
    else cell.DestroyBurnPoint();
}

// --- walls

void WallAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (!Plan().GetSlot(cell.X(), cell.Y())) return;
    // Right walls are kept in wallsV, top walls in wallsH, both under the cell's own coordinates.
    // SetWall compares with hasWall, so this must be read anew for each cell before it is called.
    hasWall = (ThisWall == WallSide::rightWall ? Plan().wallsV : Plan().wallsH)(cell.X(), cell.Y());
    if (Wish wish = WishOf(creatorActionType, hasWall); wish != Wish::Nothing) SetWall(wish == Wish::Put, cell);
}

void WallAction::SetWall(bool value, CreatorSlot& cell) {
    if (value == hasWall) return;
    const bool isTop = ThisWall == WallSide::topWall;
    (isTop ? Plan().wallsH : Plan().wallsV)(cell.X(), cell.Y()) = value;
    if (!value) {
        // A cell can hold a right and a top wall at once; h tells them apart, and only the one of
        // this brush goes.
        for (Wall* wall : cell.object->GetAllBelow<Wall>())
            if (wall->h == isTop) DestroyNow(wall->object);
        return;
    }
    auto* wall = cell.Put<Wall>(Constants::WALL, isTop ? "WallH" : "WallV");
    if (!wall) return;
    // Half the distance between cells puts the wall on the border: with an offset of 1, a right
    // wall sits at x 0.5 and a top wall at y 0.5.
    const float half = Board().slotOffset / 2;
    wall->object->SetLocalPosition(isTop ? Vec3{0, half, 0} : Vec3{half, 0, 0});
    if (isTop) wall->object->SetLocalAngles({0, 0, -90});
    wall->x = cell.X();
    wall->y = cell.Y();
    wall->h = isTop;
    wall->Initialize();
}

// --- water

void WaterAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (Wish wish = WishOf(creatorActionType, Plan().GetWater(cell.X(), cell.Y())); wish != Wish::Nothing) SetWater(wish == Wish::Put, cell);
}

void WaterAction::SetWater(bool value, CreatorSlot& cell) {
    if (value == Plan().GetWater(cell.X(), cell.Y())) return;
    if (!value) return cell.Remove<CreatorWater>();   // its marker tells the others
    // Water may be painted where no cell is: the cell is made first, then whatever cannot share it
    // with water has to leave.
    if (!cell.exist) cell.SetExist(true);
    cell.MakeRoomFor(CreatorSlot::Tenant::Water);
    Plan().water(cell.X(), cell.Y()) = true;
    auto* water = cell.Put<Water>(Constants::WATER, Constants::WATER);
    if (!water) return;
    water->slot = cell.Slot();
    water->object->GetOrAdd<CreatorWater>();
    Board().allWaters.push_back(water);
    CreatorFieldAssistant::InitializeAll(Board().allWaters);
}

// --- baskets

void CollectorAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    // Only the number 1 counts as a basket.
    if (Wish wish = WishOf(creatorActionType, Plan().collectors(cell.X(), cell.Y()) == 1); wish != Wish::Nothing) SetCollector(wish == Wish::Put, cell);
}

void CollectorAction::SetCollector(bool value, CreatorSlot& cell) {
    const int x = cell.X(), y = cell.Y();
    int& collector = Plan().collectors(x, y);
    if (!Plan().GetSlot(x, y) || Plan().GetWater(x, y) || value == (collector == 1)) return;
    // Below is y - 1. A basket at (4,3) is refused while (4,2) is a cell without water, and
    // allowed when (4,2) is missing or has water. Taking a basket away does not ask for this.
    if (value && Plan().GetSlot(x, y - 1) && !Plan().GetWater(x, y - 1)) return;
    if (value) {
        auto* basket = cell.Put<Collector>(Constants::COLLECTOR, Constants::COLLECTOR);
        // Returns before the plan and isExitPoint are touched, so they do not speak of a basket
        // that was not made.
        if (!basket) return;
        basket->slot = cell.Slot();
        cell.Slot()->SetCollector(basket);
        basket->Initialize();
        basket->object->GetOrAdd<CreatorCollector>();
    } else {
        cell.Remove<Collector>();
    }
    // Stored as 1 or 0; isExitPoint has to say the same.
    collector = value;
    cell.isExitPoint = value;
}
