#pragma once

#include <doctest/doctest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"
#include "game/start/SceneLoader.h"
#include "game/start/UISceneLoadingScreen.h"
#include "game/start/UIStartScreenWindow.h"
#include "game/ui/windows/UIMainController.h"

// The real game up to the gate; behind it a park and a level with nothing in them, unless they have to be the real ones.
struct Journey {
    enum class Park { Empty, Real };
    enum class Level { Empty, Real };

    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brambu-journey-" + std::to_string(::getpid()));
    World world;
    Assets& assets = world.Part<Assets>();
    std::string told;

    explicit Journey(Park park = Park::Empty, Level level = Level::Empty) {
        std::filesystem::create_directories(folder / "resources");
        if (park == Park::Empty) std::ofstream(folder / "resources/BrambuScene.json") << R"({"type": "Scene", "children": [{"name": "Game", "components": [{"type": "GameController"}]}]})";
        if (level == Level::Empty) std::ofstream(folder / "resources/Match3Scene.json") << R"({"type": "Scene", "children": [{"name": "Board"}]})";
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        assets.LookIn(folder);
        assets.FinishLoadsEachFrame(true);
        Log::Print(false);
        world.scenes.LoadNow("SplashScreen");
        Loader().OnSceneChanged.Add([this](std::string from, std::string to) { told += from + ">" + to + " "; });
    }
    ~Journey() {
        Log::Print(true);
        std::filesystem::remove_all(folder);
    }
    SceneLoader& Loader() const { return *SceneLoader::Instance(); }
    UISceneLoadingScreen& Screen() const { return *Loader().SceneLoadingScreen(); }
    template <class T>
    T* Window(const char* name) const { return UIMainController::Instance()->GetWindow<T>(name); }
    void Press() { Window<UIStartScreenWindow>("StartScreen")->OnStartButtonClick(); }
    void EnterPark() {
        world.RunFor(1.5f);
        Press();
        world.RunFor(1);
        Screen().CloseWindow();   // as the park does when it is there
        world.RunFor(1);
        told.clear();
    }
    std::string Text(const char* path) const { return Screen().object->Child(path)->Get<UIText>()->text; }
    bool IsShown(const char* path) const { return Screen().object->Child(path)->IsActiveInScene(); }
};
