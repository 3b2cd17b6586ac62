#pragma once

#include "engine/scene/SceneObject.h"

// Keeps a button that offers a film out of sight while there is none to watch.
class UIVideoButton : public Component {
 public:
    Ref<SceneObject> look;

    void WhenEnabled() override;
};
