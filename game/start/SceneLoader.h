#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/core/GameScenes.h"
#include "game/core/MonoSingleton.h"
#include "game/start/InitialBundlesLoader.h"

class UISceneLoadingScreen;
class UIStartScreenWindow;

// Leads the player from the start button into the park, and from then on between the park and its levels. It stays for
// the whole run.
class SceneLoader : public MonoSingleton<SceneLoader>, public GameScenes {
 public:
    using MonoSingleton<SceneLoader>::Instance;

    ::InitialBundlesLoader InitialBundlesLoader;

    void Init() override;
    void WhenDestroyed() override;

    // --- from the start button to the park. All but the loads themselves happens inside the press.
    void StartGame() { StartGame(false); }
    void StartGame(bool fbLoginRequired);             // once; later presses change nothing
    void LoadInitialBundles() override;
    void ForceLogin();                                // spare: without the answer that a login still waits for
    bool IsSaveWithheld() const { return isSaveWithheld; }   // by the disk: the way into the park waits for it
    bool HasFailed() const { return isSaveWithheld || InitialBundlesLoader.HasFailed(); }
    void Retry();
    void StartFacebook() override;
    // The park waits for the end of the first pictures.
    bool SplashScene() const { return splashScene; }
    void HideSplashScreen() { splashScene = false; }
    void ShowSplashScreen() { splashScene = true; }   // spare

    // --- between the scenes
    // Dropped while the loading screen opens for another scene; waits for one that is on its way.
    void Load(std::string name, LoadMode mode);
    void LoadMainScene() override;
    void LoadMatch3() override;
    void ReloadMatch3Scene();                         // the next level, without a way through the park
    void TryStartMatch3(bool fromMatch3) override;
    void UpdateBundles();                             // those of the chapters up to now

    // --- the loading screen
    UISceneLoadingScreen* SceneLoadingScreen();       // none while there are no windows
    bool SceneLoadingScreenOpened();
    void ShowLoadingScreen();
    static float GetSceneLoadingProgressValue() { return _asyncProgress; }   // 0 to 1
    float GetBundlesLoadingProgressValue() const { return InitialBundlesLoader.GetProgressValue(); }   // spare
    int GetBundlesTotalSize() const { return InitialBundlesLoader.GetBundlesTotalSize(); }

 private:
    void Login();
    void OnLogin();
    void StopWatchLogin() { _waitServer = false; }
    void FbLoginCallBack();
    void OnInitialAssetsStartLoadCallback();
    void ContinueStartGame();

    Routine LoadAfterwards(std::string name, LoadMode mode);
    Routine ShowScreenAndLoad(std::string name, LoadMode mode);
    Routine LoadScene(std::string name, LoadMode mode, std::function<bool()> mustWait);
    Routine ReloadLevel();
    void AfterLoadScene();
    void SceneManagerOnActiveSceneChanged(std::string previous, std::string current);

    Ref<UISceneLoadingScreen> sceneLoadingScreen;
    bool splashScene = true;
    bool hasStarted = false;
    bool _loadingQueue = false;
    bool _waitServer = false;
    bool isSaveWithheld = false;
    std::weak_ptr<void> loadUnderWay;
    static inline WorldValue<float> _asyncProgress;
};
