#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"

// One of the dots below pages: the brighter, the nearer its page.
class UIScrollRectPageDot : public Component {
 public:
    Ref<UIImage> background, dot;
    Ref<UIButton> button;
    Color color;

    void SetActive(bool value) { object->SetActive(value); }
    void SetValue(float value);
};
