#pragma once

#include <string>
#include <vector>

#include "game/ui/windows/UIBaseWindow.h"

// Opens the windows that belong to a scene as soon as the game is ready, and closes them when the scene ends.
class UIScenePreloader : public Component {
 public:
    std::vector<std::string> preloadPrefabs;            // by their names
    std::vector<Ref<UIBaseWindow>> preloadInstances;

    void WhenCreated() override;
    void WhenDestroyed() override;
};
