#pragma once

#include <doctest/doctest.h>

#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Files.h"
#include "engine/platform/Window.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/GameSettings.h"
#include "game/core/PlayedLevel.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/FieldCamera.h"
#include "game/save/StorageController.h"
#include "game/start/GameController.h"
#include "game/start/SceneLoader.h"
#include "game/ui/windows/PopupDatabase.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIWindowAnimationController.h"

// The game's own first level with its HUD and windows, the board at rest.
//   LevelScreens level;
//   level.Window<UIMatch3TaskWindow>("TasksForLevel")->OpenWindow(true);
struct LevelScreens {
    World world;
    Assets& assets = world.Part<Assets>();
    std::string heard;   // what the log says as errors

    explicit LevelScreens(Vec2 screenSize = {1080, 1920}) {
        world.Part<Screen>().SetSize(screenSize);
        world.clock.utcMilliseconds = [] { return int64_t{1'700'000'000} * 1000; };
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        assets.FinishLoadsEachFrame(true);
        Log::Print(false);
        listener = Log::AddListener([this](const Log::Message& message) {
            if (message.kind == Log::Kind::Error || message.kind == Log::Kind::Exception) heard += message.text + " " + message.place + "\n";
        });
        LoadBundles();
        MakeWindows();
        StartGame();
        PlayedLevel::Choose(Match3Type::Default, "", 1);
        world.scenes.LoadNow("Match3Scene");
        world.RunFor(0.6f);
        HUDController::HideTaskPanel();   // as the player's first touch does
        world.RunFor(2);

        heard.clear();
    }
    ~LevelScreens() {
        Log::RemoveListener(listener);
        Log::Print(true);
    }

    GameController& Game() const { return *GameController::Instance(); }
    HUDController& Hud() const { return *HUDController::Instance(); }
    SceneObject* InHud(const char* path) const { return Hud().object->Child(path); }
    std::string HudText(const char* path) const { return InHud(path)->Get<UIText>()->text; }
    template <class T = UIBaseWindow>
    T* Window(const char* name) const { return UIMainController::Instance()->GetWindow<T>(name); }
    static std::string TextIn(const UIBaseWindow* window, const char* path) { return window->object->Child(path)->Get<UIText>()->text; }
    void Press(const UIBaseWindow* window, const char* path) {
        window->object->Child(path)->Get<UIButton>()->Click();
        world.Frame(1 / 60.f);
    }

 private:
    void LoadBundles() {
        SceneLoader::CreateInstance(true)->CurrentSceneName = "Match3Scene";
        auto* loader = AssetBundlesLoader::CreateInstance(true);
        REQUIRE(loader->StreamingBundlesStorage->LoadFromFile());
        for (const char* bundle : {"settings", "settings_text", "settings_levels", "commonresources", "audio", "ui_main"}) loader->LoadAssetBundle(bundle, true);
        world.RunFor(0.2f);
    }
    void MakeWindows() {
        SceneObject* root = NewObject("UIRoot");
        root->SetActive(false);
        auto* windows = root->Add<UIMainController>();
        windows->canvasScaler = root->Add<UICanvas>();
        windows->animationController = root->Add<UIWindowAnimationController>();
        auto add = [&](const char* name) {
            SceneObject* object = NewObject(name);
            object->SetParent(root, Keep::LocalPlace);
            UIRect& rect = UIRect::Of(*object);
            rect.SetAnchors({0, 0}, {1, 1});
            rect.SetSizeDelta({});
            return &rect;
        };
        windows->sortedWindowsRoot = add("Sorted");
        windows->windowsRoot = add("Windows");
        windows->popupDatabase = assets.Get<PopupDatabase>("ui_main", "PopupDatabase");
        root->SetActive(true);
    }
    void StartGame() {
        auto& storage = GlobalStorageController::Instance().LocalStorage;
        storage.GetNewLocalSaves();
        GameController::CreateInstance(true);
        world.RunFor(1);   // it reads a piece in each frame before it starts
    }

    int listener;
};
