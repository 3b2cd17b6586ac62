#pragma once

#include "engine/ui/UILayoutGroup.h"

// One beside the other, or one below the other.
class UILineLayout : public UILayoutGroup {
 public:
    float spacing = 0;
    bool sizesWidth = false, sizesHeight = false;       // children get the size that they ask for, not keep their own
    bool expandsWidth = false, expandsHeight = false;   // they share all the room

 protected:
    explicit UILineLayout(Axis along) : along(along) {}
    bool HasChanged() override;
    void Measure(Axis axis) override;
    void Place(Axis axis) override;

 private:
    friend struct Description;
    UISizes SizesOfChild(UIRect& child, Axis axis) const;
    void PlaceAlong(Axis axis);
    void PlaceAcross(Axis axis);

    const Axis along;
    float shownSpacing = 0;
    uint8_t shownFlags = 0;
};

class UIHorizontalLayout : public UILineLayout {
 public:
    UIHorizontalLayout() : UILineLayout(Axis::Horizontal) {}
};
class UIVerticalLayout : public UILineLayout {
 public:
    UIVerticalLayout() : UILineLayout(Axis::Vertical) {}
};
