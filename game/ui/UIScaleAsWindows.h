#pragma once

#include "engine/ui/UICanvas.h"

// A canvas of a scene whose elements are as large as those of the windows, on every screen.
class UIScaleAsWindows : public Component {
 public:
    void WhenCreated() override;

 private:
    void Apply();
};
