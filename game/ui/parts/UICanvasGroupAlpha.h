#pragma once

#include "engine/ui/UIGroup.h"

// Shows and hides a group while all in it goes on.
class UICanvasGroupAlpha : public Component {
 public:
    Ref<UIGroup> canvasGroup;

    void Show(bool visible) { canvasGroup->opacity = visible ? 1 : 0; }
    void Hide(bool visible) { Show(!visible); }
    void SetActive(bool value) { Show(value), SetInteractable(value); }
    void SetInteractable(bool value) { canvasGroup->isInteractable = value; }
};
