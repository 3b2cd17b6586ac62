#pragma once

#include "engine/physics/Collider.h"
#include "game/match3/board/Slot.h"

namespace Match3Engine {

// A cell that a lesson speaks of. It knows where the cell was also when the board is gone.
class SceneSlot {
 public:
    explicit SceneSlot(::Slot* slot = nullptr) : slot(slot) {}

    ::Slot* Slot() const { return slot; }
    Vec3 SlotPosition() {
        if (slot) slotPosition = slot->object->Position();
        return slotPosition;
    }
    ::Collider* Collider() {
        if (!collider && slot) collider = slot->Get<::Collider>();
        return collider;
    }
    void SetTouchable(bool state) {
        if (::Collider* area = Collider()) area->SetEnabled(state);
    }

 private:
    Ref<::Slot> slot;
    Vec3 slotPosition;
    Ref<::Collider> collider;
};

}   // namespace Match3Engine
