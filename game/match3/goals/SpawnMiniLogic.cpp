#include "game/match3/goals/SpawnMiniLogic.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/chipsets/ChipSet.h"

DESCRIBE(SpawnMiniLogic) { type.Base<LevelMiniLogic>(); }

void SpawnMiniLogic::Begin(int chance, int max, int generatedId, const std::type_info& kind) {
    _playing = true;
    _bornChance = chance;
    _maxOnField = max;
    _generatedId = generatedId;
    _kind = &kind;
}

int SpawnMiniLogic::OnField() const {
    return FieldAssistant::main->GetCachedItemsCount(*_kind);
}
bool SpawnMiniLogic::IsMine(const Chip& chip) const {
    const FieldAssistant::Items* mine = FieldAssistant::main->GetCachedItems(*_kind);
    return mine && std::ranges::any_of(*mine, [&](auto& piece) { return piece && piece->object == chip.object; });
}

void SpawnMiniLogic::EachFrame() {
    if (_waitForGeneration || !WantsMore()) return;
    _waitForGeneration = true;
    if (!ChipSet::HasChip(_generatedId)) ChipSet::AddExtraChip(_generatedId, _bornChance);
    for (auto& generator : FieldAssistant::main->allSlotGenerators)
        if (generator) generator->OnChipGenerated.Add(this, &SpawnMiniLogic::ChipGenerated);
}

void SpawnMiniLogic::ChipGenerated(Chip* chip, SlotGenerator*) {
    if (!_waitForGeneration || !chip || !IsMine(*chip)) return;
    WhenBorn(*chip);
    if (WantsMore()) return;
    ChipSet::RemoveChip(_generatedId);
    StopListening();
    _waitForGeneration = false;
}

void SpawnMiniLogic::StopListening() {
    FieldAssistant* board = FieldAssistant::main.Get();
    if (!board) return;
    for (auto& generator : board->allSlotGenerators)
        if (generator) generator->OnChipGenerated.Remove(this, &SpawnMiniLogic::ChipGenerated);
}

void SpawnMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    _bornChance = _maxOnField = 0;
}
void SpawnMiniLogic::WhenDestroyed() { StopListening(); }
