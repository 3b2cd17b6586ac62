#pragma once

#include <vector>

#include "engine/ui/UISizes.h"

struct UIPadding {
    float left = 0, right = 0, top = 0, bottom = 0;
    float Along(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
    bool operator==(const UIPadding&) const = default;
};

enum class UIAlignment : uint8_t {
    UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight
};

// Whatever decides about sizes and places. Its fields can be changed at any time.
class UILayoutPart : public Component {
 public:
    void MarkForLayout();
    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    friend class UILayouts;
    virtual bool HasChanged() { return false; }   // asked every frame
    // For properties that kinds of their own have.
    template <class T>
    void SetProperty(T& property, const T& value) {
        if (property == value) return;
        property = value;
        MarkForLayout();
    }
};

// Arranges the active rectangles right below its object, in their order. A new kind answers four steps, which come in
// this order: measure along the width, along the height, then place along the width, along the height.
class UILayoutGroup : public UILayoutPart, public UISizeGiver {
 public:
    UIPadding padding;
    UIAlignment childAlignment = UIAlignment::UpperLeft;

    UISizes SizesAlong(Axis axis) override { return sizes[static_cast<int>(axis)]; }
    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    friend class UILayouts;
    bool HasChanged() override;
    virtual void Measure(Axis axis) = 0;          // calls SetSizes
    virtual void Place(Axis axis) = 0;            // calls PlaceChild

    void SetSizes(Axis axis, UISizes value) { sizes[static_cast<int>(axis)] = value; }
    const std::vector<UIRect*>& Children() const { return children; }
    float Length(Axis axis) const;                // of its own rectangle
    float AlignmentAlong(Axis axis) const;        // 0, 0.5 or 1 from the upper left
    // Where a block of that length begins, from the left or the top; the padding is not part of it.
    float StartOf(Axis axis, float blockLength) const;
    static void PlaceChild(UIRect& child, Axis axis, float inset, float length);
    static void PlaceChild(UIRect& child, Axis axis, float inset);   // in its own size

 private:
    void FindChildren();
    std::vector<UIRect*> children;
    UISizes sizes[2];
    UIPadding shownPadding;
    UIAlignment shownAlignment = UIAlignment::UpperLeft;
    uint32_t shownSize = 0;
};
