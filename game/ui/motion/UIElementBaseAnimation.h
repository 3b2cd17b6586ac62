#pragma once

#include <vector>

#include "engine/ui/UIRect.h"

enum class UIAnimationMode {
    Default = 0,     // from where the element is
    Force = 1,       // from the opposite end
    Immediate = 2,   // it is there at once
};

// How one element of the screen comes and goes.
class UIElementBaseAnimation : public Component {
 public:
    Ref<UIRect> TargetElement;

    virtual void ShowElement(UIAnimationMode mode) = 0;
    virtual void HideElement(UIAnimationMode mode) = 0;
    virtual bool IsAnimationPlaying() const = 0;
};

// Several that come and go together.
class UIElementGroupAnimation : public UIElementBaseAnimation {
 public:
    std::vector<Ref<UIElementBaseAnimation>> childs;

    void ShowElement(UIAnimationMode mode) override;
    void HideElement(UIAnimationMode mode) override;
    bool IsAnimationPlaying() const override;
};
