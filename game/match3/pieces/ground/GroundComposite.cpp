#include "game/match3/pieces/ground/GroundComposite.h"

#include "engine/base/Describe.h"
#include "game/match3/board/ContentComposite.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"

DESCRIBE(GroundComposite) {
    type.Base<Chip>();
    type.Field("contentComposite", &GroundComposite::_contentComposite);
}

void GroundComposite::AddContent(ContentItem* item) { _contentComposite->AddContent(item); }
Slot* GroundComposite::GetSlot() const { return parentSlot ? parentSlot->slot.Get() : nullptr; }
