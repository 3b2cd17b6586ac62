#include "game/ui/parts/UIShrinkToFit.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIShrinkToFit) {
    type.Base<Component>();
    type.Field("margin", &UIShrinkToFit::margin);
    type.Field("marginLying", &UIShrinkToFit::marginLying);
}

void UIShrinkToFit::Fit() {
    const UIRect& own = UIRect::Of(*object);
    const UIRect* room = own.Above();
    if (!room || room->Width() <= 0 || room->Height() <= 0) return;
    const bool lies = room->Width() > room->Height();
    const Vec2 needed = own.Size() + (lies && marginLying ? *marginLying : margin) * 2;
    const float scale = std::min({1.f, room->Width() / needed.x, room->Height() / needed.y});
    if (object->LocalScale().x != scale) object->SetLocalScale({scale, scale, 1});
}
