#pragma once

#include "engine/ui/UIGroup.h"

class UIBaseWindow;

// A window's panel makes way while another panel lies over it, and comes back afterwards: nothing of it looks out at the
// edges, and there is one cross to press.
class UIMakesWay : public Component {
 public:
    Ref<UIGroup> group;

    void WhenEnabled() override;
    void WhenDisabled() override;
    void EachFrame() override;

 private:
    bool IsCovered() const;

    Ref<UIBaseWindow> window;
};
