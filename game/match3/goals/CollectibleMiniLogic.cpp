#include "game/match3/goals/CollectibleMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/chipsets/ChipSet.h"

using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(CollectibleMiniLogic) { type.Base<LevelMiniLogic>(); }

void CollectibleMiniLogic::Initialize(const CollectibleItem& item, const FieldData& fieldData) {
    LevelMiniLogic::Initialize(fieldData);
    id = item.id;
    chance = item.chance;
    totalCount = item.total;
    maxOnField = item.maxOnField;
    _bornedCount = 0;
    for (const LineData& line : fieldData.lines)
        for (const CellData& cell : line.cells) _bornedCount += (cell.id != -1 ? cell.id : cell.fruit) == id;
    _onFieldCount = _bornedCount;
    _complete = !item.collectible;
    EventManager::AddHandler(this);
}

void CollectibleMiniLogic::EachFrame() {
    if (_waitForGeneration || _bornedCount >= totalCount || _onFieldCount >= maxOnField) return;
    _waitForGeneration = true;
    if (!ChipSet::HasChip(id)) ChipSet::AddExtraChip(id, chance);
}

void CollectibleMiniLogic::OnCreated(Chip* chip) {
    if (chip->id != id) return;
    ++_bornedCount;
    ++_onFieldCount;
    if (_waitForGeneration && (_onFieldCount >= maxOnField || _bornedCount >= totalCount)) {
        ChipSet::RemoveChip(id);
        _waitForGeneration = false;
    }
    _complete = _complete || _bornedCount >= totalCount;
}
void CollectibleMiniLogic::OnDestroyed(Chip* chip) {
    if (chip->id != id) return;
    --_onFieldCount;
    _complete = _complete || _bornedCount >= totalCount;
}

void CollectibleMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    totalCount = maxOnField = 0;   // or it would put its piece among those of the next board
    _bornedCount = _onFieldCount = 0;
    _waitForGeneration = false;
}
void CollectibleMiniLogic::WhenDestroyed() { EventManager::RemoveHandler(this); }
