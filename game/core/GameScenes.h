#pragma once

#include <string>

#include "engine/base/Event.h"
#include "game/core/OneInGame.h"

// Where the player is: before the gate, in the park or in a level. Rooms ask for the way here, and SceneLoader leads him.
class GameScenes : public OneInGame<GameScenes> {
 public:
    static constexpr const char *SPLASH = "SplashScreen", *PARK = "BrambuScene", *LEVEL = "Match3Scene";

    std::string LastSceneName = SPLASH;
    std::string CurrentSceneName;                     // also while it is on its way in
    Event<std::string, std::string> OnSceneChanged;   // (previous, current), when a change is complete

    virtual void LoadMainScene() = 0;
    virtual void LoadMatch3() = 0;
    virtual void TryStartMatch3(bool fromMatch3) = 0;   // costs nothing yet; without a heart the player is offered some
    virtual void LoadInitialBundles() = 0;              // when the list of the bundles was read
    virtual void StartFacebook() = 0;

    static std::string Current() { return Instance() ? Instance()->CurrentSceneName : std::string(); }   // empty while nobody knows
    static bool IsInPark() { return Current() == PARK; }
    static bool IsInLevel() { return Current() == LEVEL; }
};
