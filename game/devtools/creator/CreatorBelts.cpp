// Belts and the lines over them: how they are shown again when a level was loaded, and how they go.

#include <algorithm>
#include <cstdlib>
#include <map>
#include <vector>

#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/devtools/creator/CreatorTransporterLine.h"
#include "game/devtools/creator/TransporterLinesCore.h"
#include "game/match3/pieces/belt/Transporter.h"

void CreatorFieldAssistant::GenerateTransporters() {
    FieldAssistant::GenerateTransporters();
    // The list is built anew from the slots, so no piece of the level before stays in it.
    allTransporters.clear();
    for (auto& slot : allSlots)
        if (Transporter* belt = slot->GetTransporter()) allTransporters.push_back(belt);
}

// Takes away a whole line, wherever its cells are, and sets its counter to 0 so that the next
// stroke begins with step 1. The id must be at least 1: id - 1 is an index.
static void RemoveLine(CreatorFieldAssistant& board, int id) {
    // An id beyond the counters has none to reset, but its cells are still cleared below.
    if (auto* core = TransporterLinesCore::Init.Get().Get(); core && id <= static_cast<int>(core->LineIdSteps.size()))
        core->LineIdSteps[static_cast<size_t>(id - 1)] = 0;
    auto& lines = board.transporterLines;
    for (int x = 0; x < lines.width; ++x)
        for (int y = 0; y < lines.height; ++y) {
            if (lines(x, y).id != id) continue;
            board.CellOf(x, y)->Remove<CreatorTransporterLine>();
            lines(x, y) = {};
        }
}

void CreatorFieldAssistant::RemoveBelt(CreatorSlot& cell) {
    // The line goes first, all of it, since none may run over a cell without a belt.
    if (int line = transporterLines(cell.X(), cell.Y()).id; line > 0) RemoveLine(*this, line);
    field->transporters(cell.X(), cell.Y()) = 0;
    auto* piece = cell.Find<Transporter>();
    if (!piece) return;
    // Joins the two neighbours before the piece is destroyed: from A, B, C without B, A's Next is
    // C and C's Prev is A. A piece alone in its ring only writes to itself.
    piece->Prev->Next = piece->Next;
    piece->Next->Prev = piece->Prev;
    DestroyNow(piece->object);
    InitializeAll(allTransporters);
}

void CreatorFieldAssistant::CountLineSteps() {
    auto* core = TransporterLinesCore::Init.Get().Get();
    if (!core) return;
    // Old counts must go first, because the maximum below would keep them. The grid of line
    // entries has to be filled by then. A line with steps 1, 2 and 5 gets 5, and its next drawn
    // cell becomes 6.
    core->ResetSteps();
    for (auto& slot : allSlots) {
        const TransportLine& line = transporterLines(slot->x, slot->y);
        if (line.id < 1 || line.id > TransporterLinesCore::kLines) continue;
        int& last = core->LineIdSteps[static_cast<size_t>(line.id - 1)];
        last = std::max(last, line.step);
    }
}

static bool IsNextTo(const Slot& a, const Slot& b) {
    // Neighbours in a row or column, not across a corner; a cell also counts as next to itself.
    return (a.y == b.y && std::abs(a.x - b.x) <= 1) || (a.x == b.x && std::abs(a.y - b.y) <= 1);
}

// The piece for a cell of a line, by those before and after it; none for a line of one cell.
static CreatorTransporterLine* SegmentFor(const TransporterLinesCore& lines, const Slot& cell, const Slot* before, const Slot* after) {
    // The cell after decides first, so a corner is drawn along the way out. For (1,1), (2,1),
    // (2,2) the pieces are a left-to-right start, a vertical middle and a bottom-to-top end.
    if (after && IsNextTo(cell, *after)) {
        if (after->y == cell.y) return before ? lines.horLine : after->x > cell.x ? lines.horStartLRLine
                                                                                  : lines.horStartRLLine;
        return before ? lines.vertLine : after->y < cell.y ? lines.vertStartTBLine
                                                           : lines.vertStartBTLine;
    }
    // Reached by the last cell and by one whose next cell is not a neighbour: both are drawn as an
    // end, by where the line came from.
    if (!before) return nullptr;
    if (before->y == cell.y) return before->x < cell.x ? lines.horFinalLRLine : lines.horFinalRLLine;
    if (before->x == cell.x) return before->y > cell.y ? lines.vertFinalTBLine : lines.vertFinalBTLine;
    return nullptr;
}

void CreatorFieldAssistant::GenerateTransportersLines() {
    std::map<int, std::vector<TransportLine>> stops;
    for (auto& slot : allSlots) {
        const CellData& data = CellAt(slot->x, slot->y);
        if (data.streamNum < 1 || data.streamLenght < 1) continue;
        TransportLine stop{data.streamNum, data.streamLenght, slot, data.streamCel};
        // The grid is filled before the test for TransporterLinesCore, so the lines are known even
        // when they cannot be drawn.
        transporterLines(slot->x, slot->y) = stop;
        stops[stop.id].push_back(stop);
    }
    const TransporterLinesCore* lines = TransporterLinesCore::Init.Get();
    if (!lines) return;
    for (auto& [id, line] : stops) {
        // Slots come in the order of the board, not of the line. Cells with equal steps keep the
        // board's order.
        std::ranges::stable_sort(line, {}, &TransportLine::step);
        for (size_t i = 0; i < line.size(); ++i) {
            Slot& cell = *line[i].slot;
            const Slot* before = i > 0 ? line[i - 1].slot.Get() : nullptr;
            const Slot* after = i + 1 < line.size() ? line[i + 1].slot.Get() : nullptr;
            CreatorTransporterLine* segment = SegmentFor(*lines, cell, before, after);
            if (!segment) segment = lines->horLine;   // drawn as a piece without an end
            if (segment) CreatorTransporterLine::Draw(*segment, line[i].id, cell, line[i].step, line[i].locked);
        }
    }
}
