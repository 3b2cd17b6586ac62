#include "game/devtools/Show.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/base/Format.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/GraphicsDevice.h"
#include "engine/platform/Usage.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/UICanvas.h"
#include "game/Launch.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/GameScenes.h"
#include "game/core/PlayedLevel.h"
#include "game/devtools/NewPlayersFolder.h"
#include "game/devtools/OpenLevel.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"
#include "game/start/GameController.h"
#include "game/ui/windows/PopupDatabase.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIWindowAnimationController.h"

// How large a thing of the park or the board is when it has appeared: a first copy tells.
static Rect Measure(const SceneObject& shown) {
    SceneObject* copy = Clone(&shown);
    copy->SetActive(true);
    World::Current().RunFor(0.5f);
    Around all;
    for (Renderer* renderer : copy->GetAllBelow<Renderer>()) {
        Rect area = renderer->Bounds();
        if (area.width <= 0) continue;   // particles that have not come yet
        all.Add({area.x, area.y});
        all.Add({area.Right(), area.Top()});
    }
    DestroyNow(copy);
    return all.Area();
}

static void AddCamera(Rect area) {
    Camera* camera = NewObject("Camera")->Add<Camera>();
    camera->isMain = true;
    camera->clearColor = {0.87f, 0.93f, 0.89f, 1};
    camera->object->SetPosition({area.Center().x, area.Center().y, -10});
    if (area.width > 0) camera->size = 0.55f * std::max(area.height, area.width / camera->Aspect());
}

// A window opens as it does in the game.
SceneObject* MakeWindows() {
    SceneObject* root = NewObject("UIRoot");
    root->SetActive(false);
    auto* windows = root->Add<UIMainController>();
    windows->canvasScaler = root->Add<UICanvas>();
    windows->animationController = root->Add<UIWindowAnimationController>();
    root->SetActive(true);
    return root;
}

// A window asks what the player has, and which level comes.
static void BeginGame(SceneObject* windows) {
    LoadAllBundles();
    windows->Get<UIMainController>()->popupDatabase = AssetBundlesLoader::Instance()->GetBundleAssetByName<PopupDatabase>("ui_main", PopupDatabase::NAME);
    GlobalStorageController::Instance().LocalStorage.GetNewLocalSaves();
    PlayedLevel::Choose(Match3Type::Default, "", 12);
    GameController::CreateInstance(true);
    World::Current().Frame(0);
    Player::Instance()->GetProgress().Hearts = 3;   // so that windows about hearts have something to offer
}

// Whoever has no name at hand finds one by a word of it.
static std::string DescribeAlike(Assets& assets, std::string_view address) {
    const std::string wanted = InLowerCase(address.substr(address.rfind('/') + 1));
    std::string found;
    int count = 0;
    for (const std::string& bundle : assets.AllBundles())
        for (const std::string& path : assets.PathsIn(bundle)) {
            const bool isAlike = InLowerCase(path.substr(path.rfind('/') + 1)).find(wanted) != std::string::npos;
            if (isAlike && count < 10 && assets.Get<SceneObject>(bundle, path)) found += (count++ ? "\n    " : "; is it one of these?\n    ") + path;
        }
    return found;
}

static bool Open(const std::string& address) {
    World& world = World::Current();
    Assets& assets = world.Part<Assets>();
    for (const std::string& bundle : assets.AllBundles()) assets.LoadNow(bundle);
    if (address == GameScenes::LEVEL) return OpenLevel(1);
    if (assets.Get<SceneAsset>(address)) {
        AssetBundlesLoader::CreateInstance(true)->StreamingBundlesStorage->LoadFromFile();   // it asks for its bundles, as in the game
        return world.scenes.LoadNow(address);
    }
    auto* shown = assets.Get<SceneObject>(address);
    if (!shown) {
        fmt::print(stderr, "There is no template and no scene '{}'{}\n", address, DescribeAlike(assets, address));
        return false;
    }
    const bool isUI = shown->Get<UIRect>();
    AddCamera(isUI ? Rect{} : Measure(*shown));
    SceneObject* shownIn = isUI && !shown->Get<UICanvas>() ? MakeWindows() : nullptr;
    if (shownIn && shown->Get<UIBaseWindow>()) BeginGame(shownIn);
    SceneObject* copy = Clone(shown, shownIn);
    try {
        if (auto* window = copy->Get<UIBaseWindow>()) window->OpenWindow();
    } catch (const std::exception& error) {   // it is shown as far as it came
        fmt::print(stderr, "'{}' misses something when it is alone: {}\n", address, error.what());
    }
    copy->SetActive(true);
    return true;
}

// Of several frames the shortest, which nobody disturbed: the main thread's work, and the time until all is drawn.
static void PrintFrame(World& world, GraphicsDevice& device) {
    using Clock = std::chrono::steady_clock;
    auto since = [](Clock::time_point start) { return std::chrono::duration<double, std::milli>(Clock::now() - start).count(); };
    do world.Frame(0);
    while (!world.Part<Screen>().IsComplete());
    double own = 1e9, whole = 1e9;
    for (int i = 0; i < 10; ++i) {
        device.Finish();
        auto start = Clock::now();
        const double worked = Usage::ThreadSeconds();
        world.Frame(0);
        own = std::min(own, (Usage::ThreadSeconds() - worked) * 1000);
        device.Finish();
        whole = std::min(whole, since(start));
    }
    const FrameStatistics& frame = world.Part<Screen>().LastFrame();
    fmt::print("{} draw calls, {} triangles; a frame takes {:.2f} ms, {:.2f} ms until it is drawn\n", frame.drawCalls, frame.triangles, own, whole);
}

int Show(const ShowOptions& options, Launch launch) {
    const NewPlayersFolder newPlayer;
    if (launch.dataFolder.empty()) launch.dataFolder = newPlayer.path;
    const bool isPicture = !options.picture.empty();
    if (isPicture) ::setenv("SDL_VIDEODRIVER", "offscreen", 1), ::setenv("SDL_AUDIODRIVER", "dummy", 1);
    auto window = launch.OpenWindow();
    if (!window) return 1;
    World world;
    launch.Prepare(world, window.get());
    if (!Open(options.address)) return 1;
    if (!isPicture) return RunFrames(world, *window, Escape::Ends), 0;
    world.RunFor(options.seconds);
    PrintFrame(world, window->Device());
    return world.Part<Screen>().TakePicture().SavePng(options.picture) ? 0 : 1;
}
