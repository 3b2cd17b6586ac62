#pragma once

#include "engine/ui/UIRect.h"

class Batcher;

// What lies below its object shows, and is touched, only within it.
class UIMask : public Component {
 public:
    bool usesShape = false;     // of the graphic on its object, instead of the rectangle
    bool showsGraphic = true;   // that graphic is seen, too

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    friend class UICanvas;
    void Begin(Batcher& batcher);
    void End(Batcher& batcher);
    bool isCutOut = false;      // by drawing its shape; a level rectangle costs less
};
