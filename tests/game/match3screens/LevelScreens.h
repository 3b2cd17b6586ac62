#pragma once

#include <doctest/doctest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Files.h"
#include "engine/platform/Window.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/content/AssetBundlesLoader.h"
#include "game/core/GameController.h"
#include "game/core/SceneLoader.h"
#include "game/core/StorageController.h"
#include "game/match3/engine/SessionAssistant.h"
#include "game/match3/rules/CollectingTask.h"
#include "game/match3/rules/LevelLoadController.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/screens/HUDController.h"
#include "game/ui/PopupDatabase.h"
#include "game/ui/UIMainController.h"
#include "game/ui/UIWindowAnimationController.h"

// The game's own windows and HUD around a level without a board.
//   LevelScreens level;
//   level.Open<UIMatch3TaskWindow>("TasksForLevel");
struct LevelScreens {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brambu-screens-" + std::to_string(::getpid()));
    World world;
    Assets& assets = world.Part<Assets>();
    std::string heard;   // what the log says as errors

    LevelScreens() {
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        world.Part<Folders>().persistent = folder;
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
        Clone(assets.Get<SceneObject>("ui_main", "match3/HUD"))->SetActive(true);
        world.RunFor(0.1f);
    }
    ~LevelScreens() {
        Log::RemoveListener(listener);
        Log::Print(true);
        std::filesystem::remove_all(folder);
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
        for (const char* bundle : {"settings", "settings_text", "settings_levels", "ui_main"}) loader->LoadAssetBundle(bundle, true);
        world.RunFor(0.2f);
    }
    void MakeWindows() {
        auto* camera = NewObject("Camera")->Add<Camera>();
        camera->isMain = true;
        camera->clearColor = Color::From({166, 214, 118});
        camera->object->SetPosition({0, 0, -10});
        SceneObject* root = NewObject("UIRoot");
        root->SetActive(false);
        auto* windows = root->Add<UIMainController>();
        auto* canvas = root->Add<UICanvas>();
        canvas->mode = UICanvasMode::Camera;
        canvas->sortingLayer = "UI";
        canvas->sortingOrder = 10;
        windows->canvasScaler = canvas;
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
        world.RunFor(0.1f);
        SceneObject* session = NewObject("Session");
        session->Add<SessionAssistant>();
        SessionAssistant::logic = session->Add<LevelLogic>();
    }

    int listener;
};
