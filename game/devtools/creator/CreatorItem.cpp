/*
 * Keeps the board's plan in step with the pieces in the scene. A marker component sits on a piece
 * and finds its cell when it is created. When it is destroyed, most kinds clear the piece's entry
 * in the field of FieldAssistant, and with it the cell's own flag or number where there is one.
 */
#include "game/devtools/creator/CreatorItem.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/pieces/Water.h"

DESCRIBE(CreatorItem) { type.Base<Component>(); }
DESCRIBE(CreatorBlock) { type.Base<CreatorItem>(); }
DESCRIBE(CreatorChip) { type.Base<CreatorItem>(); }
DESCRIBE(CreatorChipBomb) { type.Base<CreatorItem>(); }
DESCRIBE(CreatorCollector) { type.Base<CreatorItem>(); }
DESCRIBE(CreatorWater) { type.Base<CreatorItem>(); }
DESCRIBE(CreatorBurnPoint) { type.Base<CreatorItem>(); }

void CreatorItem::WhenCreated() { m_Slot = object->GetAbove<CreatorSlot>(); }

// The kind of piece that stands beside a marker, looked up once.
template <class Piece>
static Piece* KnownPiece(const CreatorItem& marker, Ref<Piece>& known) {
    if (!known) known = marker.Get<Piece>();
    return known;
}
Block* CreatorBlock::Block() { return KnownPiece(*this, m_Block); }
Collector* CreatorCollector::Collector() { return KnownPiece(*this, m_Collector); }
Water* CreatorWater::Water() { return KnownPiece(*this, m_Water); }

// The plan's entry of the marked cell; none when the marker never had a cell, or the board is gone.
template <class T>
static auto* PlanEntry(const CreatorItem& marker, Grid<T> Field::*grid) {
    // A marker can outlive its board or its place in the grid, so board, field, cell and range are
    // all tested before the entry is touched.
    FieldAssistant* board = FieldAssistant::main.Get();
    const Slot* cell = marker.Slot() ? marker.Slot()->Slot() : nullptr;
    const bool isOnBoard = board && board->field && cell && (*board->field.*grid).Has(cell->x, cell->y);
    return isOnBoard ? &(*board->field.*grid)(cell->x, cell->y) : nullptr;
}

void CreatorBlock::WhenDestroyed() {
    if (int* block = PlanEntry(*this, &Field::blocks)) *block = 0;
}
void CreatorChip::WhenDestroyed() {
    if (int* chip = PlanEntry(*this, &Field::chips)) *chip = -1;
}
void CreatorChipBomb::WhenDestroyed() {
    int* chip = PlanEntry(*this, &Field::chips);
    if (!chip) return;
    *chip = -1;
    // m_Slot needs no test of its own: without a cell, PlanEntry would have returned null.
    m_Slot->exploidType = 0;
}
void CreatorCollector::WhenDestroyed() {
    int* collector = PlanEntry(*this, &Field::collectors);
    if (!collector) return;
    *collector = 0;
    m_Slot->isExitPoint = false;
    // Destroying the marker alone is thus enough to take the collector away.
    Destroy(object);
}
void CreatorWater::WhenDestroyed() {
    auto* water = PlanEntry(*this, &Field::water);
    if (!water) return;
    *water = false;
    auto& all = FieldAssistant::main->allWaters;
    // Empty references are dropped along with this water, since Initialize is then called without
    // a test on each that is left.
    std::erase_if(all, [this](const Ref<::Water>& each) { return !each || each.Get() == Water(); });
    for (auto& each : all) each->Initialize();   // their shores run on without it
}
