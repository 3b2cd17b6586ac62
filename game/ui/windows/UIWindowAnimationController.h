#pragma once

#include <vector>

#include "game/ui/windows/UIBaseWindow.h"

// Leads windows through their opening and closing, and says when they have arrived.
class UIWindowAnimationController : public Component {
 public:
    void PlayOpenAnimation(UIBaseWindow* window);
    void PlayCloseAnimation(UIBaseWindow* window);
    void HideImmediately(UIBaseWindow* window);
    void ShowImmediately(UIBaseWindow* window);
    void RemoveWindowAnimation(UIBaseWindow* window);

    void EachFrame() override;

 private:
    void StopWatching(UIBaseWindow& window);

    std::vector<Ref<UIBaseWindow>> _animatedWindows, _stoppedAnimations;
};
