#pragma once

#include "engine/scene/SceneObject.h"

// The way to the daily presents on the park's screen, once the player knows of them. A badge says that one waits.
class UIDailyBonusButton : public Component {
 public:
    Ref<SceneObject> look, badge;

    void WhenCreated() override;
    void WhenEnabled() override { Refresh(); }

 private:
    void Refresh();
};
