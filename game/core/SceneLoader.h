#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "game/core/MonoSingleton.h"

class InitialBundlesLoader;

// Leads from the start to the park, and between the park and its levels.
class SceneLoader : public MonoSingleton<SceneLoader> {
 public:
    static constexpr const char* SPLASH_SCENE = "SplashScreen";
    static constexpr const char* BRAMBU_SCENE = "BrambuScene";   // the park
    static constexpr const char* MATCH3_SCENE = "Match3Scene";   // a level, over the park

    SceneLoader();
    ~SceneLoader() override;

    std::string LastSceneName = SPLASH_SCENE, CurrentSceneName;
    Event<std::string, std::string> OnSceneChanged;   // (previous, current), once the change is complete

    ::InitialBundlesLoader& InitialBundlesLoader() { return *_initialBundlesLoader; }

 private:
    std::unique_ptr<::InitialBundlesLoader> _initialBundlesLoader;
};
