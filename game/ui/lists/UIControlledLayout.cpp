#include "game/ui/lists/UIControlledLayout.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UILayoutElement.h"

using namespace ControlledLayout;

DESCRIBE(ControlledLayout::UIControlledLayout) {
    type.Base<Component>();
    type.Fields<&UIControlledLayout::rectChildren, &UIControlledLayout::padding, &UIControlledLayout::childAlignment>();
}

void UIControlledLayout::AddChilds(const std::vector<Ref<UIRect>>& children) {
    rectChildren.insert(rectChildren.end(), children.begin(), children.end());
    SetDirty();
}
void UIControlledLayout::RemoveChild(UIRect* child) {
    auto found = std::find(rectChildren.begin(), rectChildren.end(), child);
    if (found != rectChildren.end()) rectChildren.erase(found);
    SetDirty();
}
void UIControlledLayout::RemoveChilds(const std::vector<Ref<UIRect>>& children) {
    std::erase_if(rectChildren, [&](auto& own) { return std::find(children.begin(), children.end(), own) != children.end(); });
    SetDirty();
}

void UIControlledLayout::GetChilds() {
    rectChildren.clear();
    for (SceneObject* child : object->Children()) {
        auto* element = child->Get<UILayoutElement>();
        if (child->IsActive() && child->Get<UIRect>() && !(element && element->ignoresLayout)) rectChildren.push_back(child->Get<UIRect>());
    }
}

float UIControlledLayout::GetAlignmentOnAxis(Axis axis) const {
    const int place = static_cast<int>(childAlignment);
    return axis == Axis::Horizontal ? static_cast<float>(place % 3) * 0.5f : static_cast<float>(place) / 3 * 0.5f;
}

float UIControlledLayout::GetStartOffset(Axis axis, float requiredSpaceWithoutPadding) const {
    const UIRect& rect = *rectTransform();
    const float length = axis == Axis::Horizontal ? rect.Width() : rect.Height();
    const float free = length - requiredSpaceWithoutPadding - padding.Along(axis);
    return (axis == Axis::Horizontal ? padding.left : padding.top) + free * GetAlignmentOnAxis(axis);
}

void UIControlledLayout::SetChildAlongAxis(UIRect* child, Axis axis, float pos) const {
    if (child) SetChildAlongAxis(child, axis, pos, axis == Axis::Horizontal ? child->Width() : child->Height());
}
void UIControlledLayout::SetChildAlongAxis(UIRect* child, Axis axis, float pos, float size) const {
    if (child) child->SetInset(axis == Axis::Horizontal ? Edge::Left : Edge::Top, pos, size);
}
