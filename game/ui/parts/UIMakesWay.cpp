#include "game/ui/parts/UIMakesWay.h"

#include <algorithm>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/ui/windows/UIBaseWindow.h"

DESCRIBE(UIMakesWay) {
    type.Base<Component>();
    type.Field<&UIMakesWay::group>();
}

static WorldValue<std::vector<UIMakesWay*>> shown;

static int Depth(const SceneObject* object) {
    int depth = 0;
    while ((object = object->Parent())) ++depth;
    return depth;
}

// As they are drawn: who stands later among its siblings lies over those before it.
static bool LiesOver(const SceneObject* upper, const SceneObject* lower) {
    const int deeper = Depth(upper) - Depth(lower);
    for (int i = 0; i < deeper; ++i) upper = upper->Parent();
    for (int i = deeper; i < 0; ++i) lower = lower->Parent();
    if (upper == lower) return false;
    while (upper->Parent() != lower->Parent()) upper = upper->Parent(), lower = lower->Parent();
    return upper->Parent() && upper->SiblingIndex() > lower->SiblingIndex();
}

bool UIMakesWay::IsCovered() const {
    return std::ranges::any_of(shown.Get(), [this](const UIMakesWay* other) {
        return other != this && other->window && other->window->IsWindowVisible() && LiesOver(other->object, object);
    });
}

void UIMakesWay::WhenEnabled() {
    window = object->GetAbove<UIBaseWindow>();
    shown->push_back(this);
    group->opacity = 1;
}
void UIMakesWay::WhenDisabled() { std::erase(shown.Get(), this); }

void UIMakesWay::EachFrame() {
    constexpr float kSeconds = 0.15f;
    const float step = FrameSeconds() / kSeconds;
    group->opacity = std::clamp(group->opacity + (IsCovered() ? -step : step), 0.f, 1.f);
}
