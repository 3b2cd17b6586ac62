#pragma once

#include <string>

#include "engine/ui/UICanvas.h"

// While its scene is there, all windows are drawn through one of its cameras: its pieces can then lie before them.
class UIChangeCanvasRendererMode : public Component {
 public:
    Ref<Camera> canvasCamera;
    std::string sortingLayerName = "Default";
    int layer = 0;                         // the order on that sorting layer

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    Ref<UICanvas> m_Canvas;
    UICanvasMode m_Mode = UICanvasMode::Screen;
    std::string m_SortingLayerName;
};
