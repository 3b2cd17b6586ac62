#include "game/start/SceneLoader.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "game/core/AppUtils.h"
#include "game/core/GameRun.h"
#include "game/core/GameSettings.h"
#include "game/core/GeneralSettings.h"
#include "game/core/InvokeHelper.h"
#include "game/core/PrivacyPolicyUtils.h"
#include "game/match3/view/LevelScenery.h"
#include "game/match3/windows/LevelEnd.h"
#include "game/online/friends/FacebookActions.h"
#include "game/online/server/GameServer.h"
#include "game/online/server/Server.h"
#include "game/park/location/LocationController.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/player/Player.h"
#include "game/save/StorageController.h"
#include "game/start/FadeManager.h"
#include "game/start/UISceneLoadingScreen.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

using LoadingMode = UISceneLoadingScreen::LoadingMode;

static void ChangeLoadingMode(LoadingMode mode) {
    if (auto* screen = SceneLoader::Instance()->SceneLoadingScreen()) screen->ChangeLoadingMode(mode);
}

DESCRIBE(SceneLoader) {
    type.Base<Component>();
    type.Operation("HideSplashScreen", &SceneLoader::HideSplashScreen);
    type.Operation("ShowLoadingScreen", &SceneLoader::ShowLoadingScreen);
}

// A map that comes later. The scene's own screen serves as long as it is there.
static void ShowLocationsLoading(bool isLoading) {
    if (isLoading) DebugLog("SHOW LOADING SCREEN");
    auto* scene = FindWindow<UISceneLoadingScreen>();
    UIBaseWindow* own = FindWindow(UIConstants::WINDOW_BUNDLES_LOADING_SCREEN);
    const bool isSceneShown = scene && scene->IsWindowVisible();
    if (isLoading && own && !isSceneShown) own->OpenWindow();
    if (!isLoading && isSceneShown) scene->CloseWindow();
    else if (!isLoading && own) own->CloseWindow();
    if (scene) scene->ChangeLoadingMode(isLoading ? LoadingMode::Locations : LoadingMode::Default);
}

void SceneLoader::Init() {
    BeKnown();
    World& world = World::Current();
    world.scenes.onActiveChanged.Add(this, &SceneLoader::SceneManagerOnActiveSceneChanged);
    world.scenes.KeepAcrossLoads(object);
    world.Part<Device>().SetNeverSleep(true);
    GameRun::OnChapterSwitchEvent->Add(this, &SceneLoader::UpdateBundles);
    LocationController::OnLoading->Add(this, ShowLocationsLoading);
    AndroidUtils::RequestAdvertisingIdAsync();
}

void SceneLoader::WhenDestroyed() {
    MonoSingleton::WhenDestroyed();
    BeForgotten();
}

// --- from the start button to the park

void SceneLoader::StartGame(bool) {
    if (std::exchange(hasStarted, true)) return;
    const bool isNew = !PrivacyPolicyUtils::IsPrivacyPolicyShown();
    DebugLog("{}", isNew ? "StartGame2" : "StartGame1");
    if (isNew) PrivacyPolicyUtils::TryShowPrivacyPolicy([this] { Login(); }, true);
    else Login();
}

// The login takes the player's save, or begins a new one. It must not do so while there is one that the disk holds back.
void SceneLoader::Login() {
    LocalStorage& storage = GlobalStorageController::Instance().LocalStorage;
    isSaveWithheld = !storage.GetLocalSaves() && storage.IsWithheld();
    if (isSaveWithheld) return;
    _waitServer = true;
    GameServer::Instance().Login([this] { OnLogin(); }, [this] { StopWatchLogin(); });
}

void SceneLoader::OnLogin() {
    DebugLog("{}", "OnLogin");
    _waitServer = false;
    if (FacebookActions::IsFacebookLoggedIn()) FacebookActions::FacebookGetFriendsList();
    Server::CreateInstance(true)->EnterGame();
}

void SceneLoader::ForceLogin() {
    if (std::exchange(_waitServer, false)) Server::CreateInstance(true)->ForceEnterGame();
}

void SceneLoader::Retry() {
    if (isSaveWithheld) Login();
    else InitialBundlesLoader.Retry();
}

void SceneLoader::LoadInitialBundles() {
    InitialBundlesLoader.LoadInitialBundles([this] { OnInitialAssetsStartLoadCallback(); }, [] { ChangeLoadingMode(LoadingMode::Default); });
}

void SceneLoader::OnInitialAssetsStartLoadCallback() {
    ChangeLoadingMode(LoadingMode::Resources);
    ContinueStartGame();
}

void SceneLoader::ContinueStartGame() {
    CurrentSceneName = PARK;
    Run(LoadScene(PARK, LoadMode::Single, [this] { return SplashScene(); }));
}

void SceneLoader::StartFacebook() {
    FacebookActions::OnGetLoginFromServerWithFacebookCallback = std::function<void()>([this] { FbLoginCallBack(); });
    FacebookActions::LoginToFbWithInternetChecking(FacebookActions::FbLoginRewardedType::None);
}
void SceneLoader::FbLoginCallBack() {
    FacebookActions::OnGetLoginFromServerWithFacebookCallback = std::function<void()>();
    StartGame(false);
}

// --- between the scenes

void SceneLoader::UpdateBundles() {
    InitialBundlesLoader.UpdateBundles([] { ChangeLoadingMode(LoadingMode::Resources); }, [] { ChangeLoadingMode(LoadingMode::Default); });
}

void SceneLoader::LoadMainScene() {
    UpdateBundles();
    Load(PARK, LoadMode::Single);
}

void SceneLoader::LoadMatch3() {
    LevelScenery::Prepare();
    Player* player = Player::Instance();
    if (player && player->GameSettings().useNextButtonInMatch3 && CurrentSceneName == LEVEL) ReloadMatch3Scene();
    else Load(LEVEL, LoadMode::Additive);
}

void SceneLoader::Load(std::string name, LoadMode mode) {
    if (_loadingQueue) return;
    if (!loadUnderWay.expired()) return void(Run(LoadAfterwards(std::move(name), mode)));
    _asyncProgress = 0;
    LastSceneName = std::exchange(CurrentSceneName, name);
    if (StorageController* storage = StorageController::Instance(); storage && LastSceneName == LEVEL) {
        storage->SaveThisFrame();
        storage->WaitForReapply = true;
    }
    if (SceneLoadingScreen()) Run(ShowScreenAndLoad(std::move(name), mode));
    else World::Current().scenes.Load(std::move(name), mode);   // nobody hears of the change
}

Routine SceneLoader::LoadAfterwards(std::string name, LoadMode mode) {
    while (!loadUnderWay.expired()) co_await NextFrame{};
    Load(std::move(name), mode);
}

Routine SceneLoader::ShowScreenAndLoad(std::string name, LoadMode mode) {
    _loadingQueue = true;
    Ref<UISceneLoadingScreen> screen = SceneLoadingScreen();
    screen->SceneName = name;
    screen->OpenWindow();
    do co_await NextFrame{};
    while (screen && !screen->IsWindowCompletelyOpen());
    _loadingQueue = false;
    InvokeHelper::Invoke([self = Ref(this)] { self->AfterLoadScene(); }, LoadScene(std::move(name), mode, {}));
}

// Into the park the screen closes when the location is there; see LocationController.
void SceneLoader::AfterLoadScene() {
    if (CurrentSceneName == LEVEL && SceneLoadingScreen()) SceneLoadingScreen()->CloseWindow();
}

Routine SceneLoader::LoadScene(std::string name, LoadMode mode, std::function<bool()> mustWait) {
    Scenes& scenes = World::Current().scenes;
    const auto underWay = std::make_shared<char>();
    loadUnderWay = underWay;
    while (mustWait && mustWait()) co_await NextFrame{};
    if (FadeManager::Instance) FadeManager::Instance->Fade(false, 0);   // the loading screen hides all by now

    if (LastSceneName == LEVEL)
        while (InitialBundlesLoader.InLoadingBundles()) co_await NextFrame{};
    // The park still lies under the level. Only another save needs a new one.
    if (LastSceneName == LEVEL && GameRun::GameStarted()) {
        auto unload = scenes.Unload(LEVEL);
        while (!unload->isDone) co_await NextFrame{};
        OnSceneChanged(LastSceneName, CurrentSceneName);
        _asyncProgress = 1;
        co_return;
    }

    _asyncProgress = 0;
    DebugLog("{}", "Start scene load");
    auto load = scenes.LoadInBackground(std::move(name), mode);
    while (!load->isDone && load->progress < 0.9f) {
        _asyncProgress = load->progress;
        co_await NextFrame{};
    }
    _asyncProgress = 1;
    DebugLog("{}", "Scene activation");
    while (!load->isDone) co_await NextFrame{};
    DebugLog("{}", "End scene load");
    if (!load->failed) OnSceneChanged(LastSceneName, CurrentSceneName);
}

void SceneLoader::ReloadMatch3Scene() { Run(ReloadLevel()); }

Routine SceneLoader::ReloadLevel() {
    Ref<UISceneLoadingScreen> screen = SceneLoadingScreen();
    if (screen) screen->OpenWindow();
    _asyncProgress = 0;
    while (screen && !screen->IsWindowCompletelyOpen()) co_await NextFrame{};
    auto unload = World::Current().scenes.Unload(LEVEL);
    while (!unload->isDone) co_await NextFrame{};
    co_await LoadScene(LEVEL, LoadMode::Additive, {});
    if (screen) screen->CloseWindow();
}

void SceneLoader::SceneManagerOnActiveSceneChanged(std::string previous, std::string current) {
    WebGLUtils::AppFocus();
    if (previous == SPLASH) World::Current().scenes.Unload(SPLASH);
    if (current == LEVEL && SceneLoadingScreen()) SceneLoadingScreen()->CloseWindow();
}

// --- into a level

void SceneLoader::TryStartMatch3(bool fromMatch3) {
    if (auto* park = FindWindow<UIGameWindow>()) park->ShowHUD();
    if (LevelEnd::IsEventOver()) return;   // while the player looked for hearts
    if (Player::Instance()->GetHearts() > 0) {
        StorageController::Instance()->SaveAll(fromMatch3);
        if (FadeManager::Instance) FadeManager::Instance->Fade(true, 0.6f);
        return LoadMatch3();
    }
    auto* offer = FindWindow<UIPopupWindow>("GetMoreLives");
    if (!offer) return Log::Warning("There is no window that offers hearts");
    offer->OpenPopup([self = Ref(this)](PopupCallbackParameters answer) {
        UIMainController* windows = UIMainController::Instance();
        if (answer.CallbackType == PopupCallbackType::Accepted && windows && windows->HasWindow("GameUI")) self->TryStartMatch3(false);
    },
                     false);
}

// --- the loading screen

UISceneLoadingScreen* SceneLoader::SceneLoadingScreen() {
    if (!sceneLoadingScreen) sceneLoadingScreen = FindWindow<UISceneLoadingScreen>();
    return sceneLoadingScreen;
}

bool SceneLoader::SceneLoadingScreenOpened() { return SceneLoadingScreen() && !SceneLoadingScreen()->IsWindowCompletelyClosed(); }

void SceneLoader::ShowLoadingScreen() {
    if (!SceneLoadingScreen()) return;
    SceneLoadingScreen()->OpenWindow();
    SceneLoadingScreen()->ShowWindowImmediately();
}
