#include "game/ui/parts/UISeenWhole.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIBaseWindow.h"

DESCRIBE(UISeenWhole) {
    type.Base<Component>();
    type.Field<&UISeenWhole::figure>();
}

// A window fills the screen. While it opens it is elsewhere, and so is all on it.
void UISeenWhole::Look() {
    const auto* window = object->GetAbove<UIBaseWindow>();
    const UIRect* room = window ? window->Get<UIRect>() : nullptr;
    if (!room || room->Height() <= 0) return;
    constexpr float kFeathers = 0.8f;   // above them the air begins
    const Rect own = UIRect::Of(*object).LocalRect();
    const Vec3 top = window->object->ToLocal(object->ToWorld(Vec2{own.Center().x, own.y + own.height * kFeathers}));
    const bool isWhole = top.y <= room->LocalRect().y + room->LocalRect().height;
    if (figure->IsActive() != isWhole) figure->SetActive(isWhole);
}
