/*
 * Puts belt pieces into cells, draws numbered lines over them and flips the lock of a line's cell.
 * A belt has to be there first: the line and lock brushes turn away a click on a cell without one.
 * The brushes share their results through the board: the plan's belt numbers, the grid of line
 * entries (id, step, cell, lock) and one step counter per line, which lets a later stroke go on
 * counting where the last one stopped.
 */
#include "game/devtools/creator/BeltBrushes.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Describe.h"
#include "engine/ui/UIImage.h"
#include "game/core/GeneralSettings.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/devtools/creator/CreatorTransporterLine.h"
#include "game/devtools/creator/TransporterLinesCore.h"
#include "game/match3/board/Constants.h"
#include "game/match3/pieces/belt/Transporter.h"

using Match3Engine::Constants;

DESCRIBE(TransporterAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&TransporterAction::creatorActionType>();
}
DESCRIBE(TransporterLine) {
    type.Base<BaseCreatorAction>();
    type.Field<&TransporterLine::LineId>();
}
DESCRIBE(TransporterLineLocked) {
    type.Base<BaseCreatorAction>();
    type.Field<&TransporterLineLocked::creatorActionType>();
}

// --- cells that move

void TransporterAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    const int belt = Plan().GetTransporters(cell.X(), cell.Y());
    if (creatorActionType == CreatorActionType::Toggle) DebugLog("Toogle action, hasTransporter {} ", belt);
    if (Wish wish = WishOf(creatorActionType, belt > 0); wish != Wish::Nothing) SetTransporter(wish == Wish::Put, cell);
}

void TransporterAction::SetTransporter(bool value, CreatorSlot& cell) {
    int& belt = Plan().transporters(cell.X(), cell.Y());
    // Nothing to do when the cell is already as wanted; a place without a slot gets no belt.
    if (value == (belt > 0) || !Plan().GetSlot(cell.X(), cell.Y())) return;
    if (value) {
        auto& all = Board().allTransporters;
        // The piece comes before the plan's number, so a failed Put leaves the plan as it was.
        auto* piece = cell.Put<Transporter>(Constants::TRANSPORTER, Constants::TRANSPORTER);
        if (!piece) return;
        belt = 1;
        piece->slot = cell.Slot();
        // A ring of one: RemoveBelt follows Next and Prev without a test for null, so both must
        // point somewhere from the start.
        piece->Next = piece->Prev = piece;   // its way is drawn later
        all.push_back(piece);
        CreatorFieldAssistant::InitializeAll(all);
    } else {
        // Takes the whole line that crosses this cell along, not just the belt piece.
        Board().RemoveBelt(cell);
    }
}

// --- the line over them

void TransporterLine::WhenStarted() {
    BaseCreatorAction::WhenStarted();
    LineColor = TransporterLinesCore::Init->ColorOf(LineId, true);
    if (sprite) sprite->color = LineColor;
}
void TransporterLine::ActiveHover() {
    if (sprite) sprite->color = TransporterLinesCore::Init->ColorOf(LineId, false);
    isActive = true;
}
void TransporterLine::DisActiveHover() {
    if (sprite) sprite->color = LineColor;
    isActive = false;
}

// Works in pairs of clicks: the first sets the start, the second the finish and draws, the third
// begins a new pair. A click on a cell without a belt leaves a waiting start as it is. When the
// way is not clear, the pair is used up all the same.
void TransporterLine::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (Plan().GetTransporters(cell.X(), cell.Y()) < 1) return;
    ChoosePoint(cell.Slot());
    if (!StartPoint || !FinishPoint) return;
    ChooseDirection();
    if (TransporterLineClearWay(CurrentLineDirection, StartPoint, FinishPoint)) Draw();
}

void TransporterLine::ChoosePoint(Slot* cell) {
    if (StartPoint && !FinishPoint) {
        FinishPoint = cell;
        return;
    }
    StartPoint = cell;
    FinishPoint = nullptr;
}

void TransporterLine::ChooseDirection() {
    // From (2,3) to (5,3) right is 3 and up is 0: LeftToRight. The same cell twice or a slanting
    // pair keeps the old direction; TransporterLineClearWay then refuses it.
    const int right = FinishPoint->x - StartPoint->x, up = FinishPoint->y - StartPoint->y;
    if (up == 0 && right != 0) CurrentLineDirection = right < 0 ? LineDirection::RightToLeft : LineDirection::LeftToRight;
    if (right == 0 && up != 0) CurrentLineDirection = up > 0 ? LineDirection::BottomToTop : LineDirection::TopToBottom;
}

static bool IsLevelWay(TransporterLine::LineDirection direction) {
    return direction == TransporterLine::LineDirection::LeftToRight || direction == TransporterLine::LineDirection::RightToLeft;
}
static CellOffset StepTo(const Slot& from, const Slot& to) {
    auto sign = [](int value) { return value > 0 ? 1 : value < 0 ? -1
                                                                 : 0; };
    return {sign(to.x - from.x), sign(to.y - from.y)};
}

bool TransporterLine::TransporterLineClearWay(LineDirection direction, const Slot* start, const Slot* finish) {
    if (!start || !finish || start == finish) return false;
    auto isTaken = [](int x, int y) { return Board().transporterLines(x, y).id > 0; };
    if (isTaken(start->x, start->y) || isTaken(finish->x, finish->y)) return false;
    // Must stand before the walk below: from (1,1) to (3,2) the step would be (1,1), which passes
    // the finish and never meets it.
    if (IsLevelWay(direction) ? start->y != finish->y : start->x != finish->x) return false;
    const CellOffset step = StepTo(*start, *finish);
    // Only the cells in between are tested for a belt here; DoAction tested each end when it was
    // clicked.
    for (int x = start->x + step.x, y = start->y + step.y; x != finish->x || y != finish->y; x += step.x, y += step.y)
        if (!Board().GetSlot(x, y) || isTaken(x, y) || Board().GetTransporters(x, y) == 0) return false;
    return true;
}

void TransporterLine::Draw() {
    TransporterLinesCore& lines = *TransporterLinesCore::Init.Get();
    struct Ends {
        CreatorTransporterLine *first, *last;
    };
    const Ends ends[] = {{lines.horStartLRLine, lines.horFinalLRLine},   // in the order of LineDirection
                         {lines.horStartRLLine, lines.horFinalRLLine},
                         {lines.vertStartTBLine, lines.vertFinalTBLine},
                         {lines.vertStartBTLine, lines.vertFinalBTLine}};
    const Ends& own = ends[static_cast<size_t>(CurrentLineDirection)];
    const CreatorTransporterLine* middle = IsLevelWay(CurrentLineDirection) ? lines.horLine : lines.vertLine;
    const CellOffset way = StepTo(*StartPoint, *FinishPoint);
    // One of the two differences is 0, so the larger is the number of steps. From (2,3) to (5,3)
    // it is 3, and the loop visits four cells, both ends included.
    const int length = std::max(std::abs(FinishPoint->x - StartPoint->x), std::abs(FinishPoint->y - StartPoint->y));
    for (int i = 0; i <= length; ++i) {
        Slot& cell = *Board().CellOf(StartPoint->x + way.x * i, StartPoint->y + way.y * i)->Slot();
        // Counted up before use and kept between strokes: after a stroke that ended at 4, the next
        // one begins at 5. Line ids start at 1, the counters at 0.
        const int step = ++lines.LineIdSteps.at(static_cast<size_t>(LineId - 1));
        const CreatorTransporterLine* segment = i == 0 ? own.first : i == length ? own.last
                                                                                 : middle;
        if (segment) CreatorTransporterLine::Draw(*segment, LineId, cell, step, true);
        // The entry is written even if there is no piece to show for it. New cells begin locked.
        Board().transporterLines(cell.x, cell.y) = {LineId, step, &cell, true};
    }
}

void TransporterLineLocked::DoAction(CreatorSlot& cell) {
    MarkChanged();
    auto& line = Board().transporterLines(cell.X(), cell.Y());
    if (Plan().GetTransporters(cell.X(), cell.Y()) < 1 || line.id < 1) return;
    line.locked = !line.locked;
    if (auto* piece = cell.Find<CreatorTransporterLine>()) {
        piece->Locked = line.locked;
        piece->SetColor(line.locked);
    }
    // Opening the lock brings the bomb. Closing it takes the chip away only while it is still that
    // bomb, so another chip painted since then stays.
    if (!line.locked) cell.AddChip(Constants::Bomb_R0);
    else if (cell.color == Constants::Bomb_R0) cell.RemoveChip(Constants::Bomb_R0);
}
