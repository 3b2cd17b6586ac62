#pragma once

#include <string>

#include "game/core/InitialBundlesLoader.h"
#include "game/core/MonoSingleton.h"

// Changes between the park and the levels.
class SceneLoader : public MonoSingleton<SceneLoader> {
 public:
    std::string LastSceneName = "SplashScreen";
    std::string CurrentSceneName;
    Event<std::string, std::string> OnSceneChanged;   // (previous, current)
    ::InitialBundlesLoader InitialBundlesLoader;

    void Init() override;
    void LoadMainScene();

 private:
    Routine Load(std::string name);
};
