#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// The notice board in the park: a sticker for each day whose present was claimed.
class DailyBonusBoardBuilding : public Component {
 public:
    struct Sticker {
        Ref<SceneObject> state0, state1;   // a day ahead, a claimed one
    };
    std::vector<Sticker> stickers;

    void WhenStarted() override;

 private:
    void Refresh();
};
