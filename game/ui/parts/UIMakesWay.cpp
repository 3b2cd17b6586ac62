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

static std::vector<const SceneObject*> FromTop(const SceneObject* object) {
    std::vector<const SceneObject*> line;
    for (; object; object = object->Parent()) line.push_back(object);
    std::ranges::reverse(line);
    return line;
}

// As they are drawn: who stands later among its siblings lies over those before it.
static bool LiesOver(const SceneObject& upper, const SceneObject& lower) {
    const auto above = FromTop(&upper), below = FromTop(&lower);
    const auto [one, other] = std::ranges::mismatch(above, below);
    if (one == above.begin() || one == above.end() || other == below.end()) return false;
    return (*one)->SiblingIndex() > (*other)->SiblingIndex();
}

bool UIMakesWay::IsCovered() const {
    return std::ranges::any_of(shown.Get(), [this](const UIMakesWay* other) {
        return other != this && other->window && other->window->IsWindowVisible() && LiesOver(*other->object, *object);
    });
}

void UIMakesWay::WhenEnabled() {
    for (const SceneObject* at = object; at && !window; at = at->Parent()) window = at->Get<UIBaseWindow>();
    shown->push_back(this);
    group->opacity = 1;
}
void UIMakesWay::WhenDisabled() { std::erase(shown.Get(), this); }

void UIMakesWay::EachFrame() {
    constexpr float kSeconds = 0.15f;
    const float step = FrameSeconds() / kSeconds;
    group->opacity = std::clamp(group->opacity + (IsCovered() ? -step : step), 0.f, 1.f);
}
