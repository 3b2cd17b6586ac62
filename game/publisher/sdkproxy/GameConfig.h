#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/World.h"

// What the publisher may change in the game from afar. It is read once, a moment after the start.
class GameConfig : public Component {
 public:
    static inline WorldValue<Ref<GameConfig>> Instance;

    bool BONUS = false, BANNER = false, No_Ads = false, Show_Ad = false;
    int PACK = 70;

    void WhenCreated() override;
    void WhenStarted() override { Run(OnStart()); }
    void OnGetConfig(const std::string& config);   // JSON; what it does not name stays as it is

 private:
    Routine OnStart();
};
