#pragma once

#include <functional>
#include <string>

#include "game/core/MonoSingleton.h"

// The bundles that must be in before the game can start.
class InitialBundlesLoader {
 public:
    void OnLoaded(const std::function<void()>& subscriber) { subscriber(); }   // at once while nothing is being loaded
};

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
