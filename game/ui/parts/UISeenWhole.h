#pragma once

#include "engine/ui/UIRect.h"

// What sits on a window's edge is seen whole or not at all: on a low screen there may be no room above it.
class UISeenWhole : public Component {
 public:
    Ref<SceneObject> figure;

    void WhenEnabled() override { Look(); }
    void EachFrameLate() override { Look(); }

 private:
    void Look();
};
