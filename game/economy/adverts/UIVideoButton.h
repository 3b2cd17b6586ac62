#pragma once

#include "engine/scene/SceneObject.h"

// Keeps a button that offers a film out of sight while there is none to watch; it takes no room then.
class UIVideoButton : public Component {
 public:
    Ref<SceneObject> look;
    int fromLevel = 0;   // whoever is new is not offered any

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void ShowWhenReady();

    float height = 0;
};
