#pragma once

#include <vector>

#include "engine/ui/UICanvas.h"

// An element with several prepared looks, of which one is shown.
class UIStateElement : public Component {
 public:
    Ref<UICanvas> elementCanvas;
    int startState = 0;                    // the one that the template shows
    std::vector<Ref<SceneObject>> states;

    virtual void SetState(int state);      // one that it has not changes nothing

 private:
    int m_currentState = 0;
};
