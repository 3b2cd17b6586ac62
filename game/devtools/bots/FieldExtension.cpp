#include "game/devtools/bots/FieldExtension.h"

#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/crate/BlockAbility.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"

bool FieldExtension::PowerupsOnField(const FieldAssistant& board) { return board.HasCachedItems(typeid(Rainbow)) || board.HasCachedItems(typeid(Bomb)); }

static void AddFree(Chip* chip, std::vector<Ref<Chip>>& chips) {
    const Slot* slot = chip && chip->parentSlot ? chip->parentSlot->slot.Get() : nullptr;
    if (slot && !slot->GetBlock() && !slot->GetAbility<HoneyAbility>() && !slot->GetAbility<BlockAbility>() && chip->EmptyAbilityList())
        chips.emplace_back(chip);
}
void FieldExtension::SetRainbowsForActivate(std::vector<Ref<Chip>>& chips) {
    for (const Rainbow* rainbow : FieldAssistant::main->GetCachedItems<Rainbow>()) AddFree(rainbow->GetChip(), chips);
}
void FieldExtension::SetBombsForActivate(std::vector<Ref<Chip>>& chips) {
    for (Bomb* bomb : FieldAssistant::main->GetCachedItems<Bomb>()) AddFree(bomb, chips);
}
