#include "game/ui/parts/UIElementPlacement.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(UIElementPlacement) {
    type.Base<Component>();
    type.Field<&UIElementPlacement::positions>();
}

UIRect* UIElementPlacement::GetPosition(int i) const {
    if (i < 0 || i >= static_cast<int>(positions.size())) {
        Log::Error("Wrong position index - {}.", i);
        return nullptr;
    }
    UIRect* position = positions[static_cast<size_t>(i)];
    if (position) position->object->SetActive(true);
    return position;
}
