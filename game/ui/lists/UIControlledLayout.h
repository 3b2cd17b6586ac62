#pragma once

#include <vector>

#include "engine/ui/UILayoutGroup.h"

namespace ControlledLayout {

// Places the rectangles of a list when it is told to, instead of after each change: for lists that are filled in one go.
class UIControlledLayout : public Component {
 public:
    std::vector<Ref<UIRect>> rectChildren;
    UIPadding padding;
    UIAlignment childAlignment = UIAlignment::UpperLeft;

    virtual void CalculateLayoutInputVertical() {}
    virtual void SetLayoutHorizontal() {}
    virtual void SetLayoutVertical() {}
    virtual void CalculateLayout() { m_dirty = false; }
    virtual void AddChild(UIRect* child) { rectChildren.push_back(child), SetDirty(); }
    virtual void AddChilds(const std::vector<Ref<UIRect>>& children);   // spare
    virtual void RemoveChild(UIRect* child);
    virtual void RemoveChilds(const std::vector<Ref<UIRect>>& children);   // spare
    void Clear() { rectChildren.clear(), SetDirty(); }
    void SetDirty() { m_dirty = true; }
    void GetChilds();                        // those that stand right below it, instead of the list
    void SetAllChildsContextMenu() { GetChilds(), CalculateLayout(); }   // spare
    void CalculateLayoutContextMenu() { CalculateLayout(); }   // spare

    UIRect* rectTransform() const { return object->Get<UIRect>(); }
    float GetTotalSize(Axis axis) const { return axis == Axis::Horizontal ? m_TotalSize.x : m_TotalSize.y; }
    void SetLayoutInputForAxis(float total, Axis axis) { (axis == Axis::Horizontal ? m_TotalSize.x : m_TotalSize.y) = total; }

    // How much of the free room lies before the children. Down the rows it counts in sixths, from one entry of the
    // alignment to the next, so that the lower ones reach beyond the end.
    float GetAlignmentOnAxis(Axis axis) const;
    float GetStartOffset(Axis axis, float requiredSpaceWithoutPadding) const;
    void SetChildAlongAxis(UIRect* child, Axis axis, float pos) const;
    void SetChildAlongAxis(UIRect* child, Axis axis, float pos, float size) const;

    void WhenEnabled() override {
        if (m_dirty) CalculateLayout();
    }

 protected:
    bool m_dirty = false;

 private:
    Vec2 m_TotalSize;
};

}   // namespace ControlledLayout
