#pragma once

#include "engine/ui/PointerEvent.h"
#include "engine/ui/UIGraphic.h"

class Sprite;

// How a control looks in one of its states: other than at rest.
struct UIStateLook {
    Color tint;                // times the graphic's own colours
    Ref<Sprite> sprite;        // instead of the image's own
    float scale = 1;           // of the control's object
};

// What the player uses by touch: buttons, toggles, sliders, input fields. It shows its state on a graphic.
class UIControl : public Component, public PointerPressHandler, public PointerHoverHandler {
 public:
    bool isInteractable = true;
    Ref<UIGraphic> graphic;    // none: the one on its object
    UIStateLook highlighted, pressed{{0.85f, 0.82f, 0.85f}}, disabled{{0.8f, 0.77f, 0.8f, 0.5f}};

    bool CanBeUsed() const;    // with all groups above it
    static UIControl* Above(const SceneObject& object);   // the nearest one, its own included; none when there is none

    void WhenEnabled() override;
    void WhenDisabled() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;

 private:
    friend class UICanvas;
    enum class State : uint8_t { Rest, Highlighted, Pressed, Disabled };
    void ShowState(bool groupsAllow);   // every frame
    const UIStateLook* LookOf(State state) const;

    State shown = State::Rest;
    float shownScale = 1;
    bool isHeld = false, isUnderPointer = false;
};
