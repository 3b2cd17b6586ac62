#pragma once

#include "engine/ui/UIControl.h"
#include "engine/ui/UIScrollView.h"

// Shows how much of a scroll view is seen, and where; its knob can be pulled.
class UIScrollBar : public UIControl, public PointerDragHandler {
 public:
    Ref<UIScrollView> view;
    Ref<UIRect> knob;                  // its parent is the room in which it moves
    Axis axis = Axis::Vertical;
    bool hidesWhenUseless = true;      // when all is seen

    void EachFrameLate() override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override {}

 private:
    float PlaceOf(Vec2 screenPoint) const;   // along its room, 0 to 1
    float grip = 0;                    // from the view's position to the finger
};
