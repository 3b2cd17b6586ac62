#include "game/match3/board/SlotForChip.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"

DESCRIBE(SlotForChip) { type.Base<Component>(); }

void SlotForChip::WhenCreated() {
    slot = Get<Slot>();
    FieldAssistant::main->allSlotsForChip.push_back(this);
}
void SlotForChip::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) std::erase(board->allSlotsForChip, Ref<SlotForChip>(this));
}

Slot* SlotForChip::operator[](Side side) const { return slot->GetNearSlot(side); }

void SlotForChip::SetChip(Chip* newChip) {
    if (chip) {
        chip->prevSlot = this;
        chip->ParentRemove();
    }
    int base = slot->GetLayer();
    chip = newChip;
    if (SessionAssistant* session = SessionAssistant::main.Get()) ++session->changes;
    auto& chips = FieldAssistant::main->field->chips;
    chips(slot->x, slot->y) = newChip ? newChip->id : -1;
    if (!newChip) return;

    newChip->object->SetParent(object, Keep::WorldPlace);
    if (SlotForChip* old = newChip->parentSlot) {
        newChip->prevSlot = old;
        old->chip = nullptr;
        chips(old->slot->x, old->slot->y) = -1;
    }
    newChip->parentSlot = this;
    newChip->SetLayer(base + Match3Engine::Constants::LAYER_ADD_FOR_CHIP);
}

std::optional<Solution> SlotForChip::MatchAnaliz() const {
    if (!chip || !chip->IsMatcheble()) return {};
    Solution line{.id = chip->id, .x = slot->x, .y = slot->y};
    int potencialH = 0, potencialV = 0;
    auto run = [&](int dx, int dy, int& potencial) {   // walls do not end a line
        for (int length = 1;; ++length) {
            Chip* next = FieldAssistant::main->GetChip(slot->x + dx * length, slot->y + dy * length);
            if (!next || next->id != line.id || !next->IsMatcheble()) return length - 1;
            potencial += next->GetPotencial();
        }
    };
    line.posH = run(1, 0, potencialH);
    line.negH = run(-1, 0, potencialH);
    line.posV = run(0, 1, potencialV);
    line.negV = run(0, -1, potencialV);
    line.h = line.posH + line.negH > 1;
    line.v = line.posV + line.negV > 1;
    if (!line.h && !line.v) return {};
    line.count = 1 + (line.v ? line.posV + line.negV : 0) + (line.h ? line.posH + line.negH : 0);
    line.potencial = chip->GetPotencial() + (line.v ? potencialV : 0) + (line.h ? potencialH : 0);
    return line;
}
