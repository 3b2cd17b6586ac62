#include "game/ui/parts/UISeenWhole.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/ui/windows/UIBaseWindow.h"

DESCRIBE(UISeenWhole) {
    type.Base<Component>();
    type.Fields<&UISeenWhole::figure, &UISeenWhole::guests, &UISeenWhole::speaks>();
}

static WorldValue<Ref<UISeenWhole>> lastSpeaker, lastSeen;

bool UISeenWhole::IsSomewhere() { return lastSeen && lastSeen->IsWindowVisible() && lastSeen->figure->IsActive(); }

void UISeenWhole::WhenEnabled() {
    if (speaks) lastSpeaker = this;
    Look();
}

void UISeenWhole::Look() {
    const bool isSeen = IsWhole() && !WalksElsewhere() && !SpeaksElsewhere();
    if (figure->IsActive() != isSeen) figure->SetActive(isSeen);
}

void UISeenWhole::EachFrameLate() {   // all has its place by now
    Look();
    if (figure->IsActive() && IsWindowVisible()) lastSeen = this;
}

bool UISeenWhole::IsWindowVisible() const {
    const auto* window = object->GetAbove<UIBaseWindow>();
    return window ? window->IsActiveAndEnabled() && window->IsWindowVisible() : IsActiveAndEnabled();
}

// A window fills the screen. While it opens it is elsewhere, and so is all on it.
bool UISeenWhole::IsWhole() const {
    const auto* window = object->GetAbove<UIBaseWindow>();
    const UIRect* room = window ? window->Get<UIRect>() : nullptr;
    if (!room || room->Height() <= 0) return figure->IsActive();
    constexpr float kFeathers = 0.8f;   // above them the air begins
    const Rect own = UIRect::Of(*object).LocalRect();
    const Vec3 top = window->object->ToLocal(object->ToWorld(Vec2{own.Center().x, own.y + own.height * kFeathers}));
    return top.y <= room->LocalRect().y + room->LocalRect().height;
}

bool UISeenWhole::WalksElsewhere() const {
    return guests && std::ranges::any_of(guests->Children(), [](SceneObject* guest) { return guest->IsActive() && guest->Child("Walker"); });
}

bool UISeenWhole::SpeaksElsewhere() const { return !speaks && lastSpeaker && lastSpeaker->IsWindowVisible(); }
