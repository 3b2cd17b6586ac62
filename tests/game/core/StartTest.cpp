/*
 * Walks through the start of the game, from the splash scene over the gate into the park, and on
 * to a level and back. Each case makes a Journey, which loads the splash scene and records every
 * scene change in told as "from>to ". The cases then press, load and let time run, and compare
 * told with the exact route, so a change that is missing or comes twice shows up as well.
 */
#include <doctest/doctest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/UIText.h"
#include "game/core/GameController.h"
#include "game/core/SceneLoader.h"
#include "game/core/StorageController.h"
#include "game/core/UISceneLoadingScreen.h"
#include "game/core/UIStartScreenWindow.h"
#include "game/ui/UIMainController.h"

namespace {

// The real game up to the gate; behind it a park and a level with nothing in them.
struct Journey {
    // The process id keeps test runs at the same time from writing into, or deleting, each other's
    // folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brambu-journey-" + std::to_string(::getpid()));
    World world;
    // Bound to a part of world, so it must be declared after it: members are initialised in order
    // of declaration.
    Assets& assets = world.Part<Assets>();
    std::string told;

    Journey() {
        std::filesystem::create_directories(folder / "resources");
        std::ofstream(folder / "resources/BrambuScene.json") << R"({"type": "Scene", "children": [{"name": "Game", "components": [{"type": "GameController"}]}]})";
        std::ofstream(folder / "resources/Match3Scene.json") << R"({"type": "Scene", "children": [{"name": "Board"}]})";
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        assets.LookIn(folder);
        assets.FinishLoadsEachFrame(true);
        Log::Print(false);
        // The splash scene has to be loaded before the listener is added, because Loader()
        // dereferences SceneLoader's instance.
        world.scenes.LoadNow("SplashScreen");
        Loader().OnSceneChanged.Add([this](std::string from, std::string to) { told += from + ">" + to + " "; });
    }
    // Turns printing on again for the cases that follow; the constructor switched it off for the
    // whole program.
    ~Journey() {
        Log::Print(true);
        std::filesystem::remove_all(folder);
    }
    SceneLoader& Loader() const { return *SceneLoader::Instance(); }
    UISceneLoadingScreen& Screen() const { return *Loader().SceneLoadingScreen(); }
    template <class T>
    T* Window(const char* name) const { return UIMainController::Instance()->GetWindow<T>(name); }
    void Press() { Window<UIStartScreenWindow>("StartScreen")->OnStartButtonClick(); }
    // Waits out the first pictures, presses, and closes the loading screen by hand, since the park
    // made here has nothing that would do so. Clearing told at the end lets a case see only its
    // own scene changes.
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

}   // namespace

TEST_CASE("one press leads into the park, as soon as the first pictures are over") {
    Journey journey;
    journey.world.RunFor(0.1f);
    journey.Press();
    CHECK(journey.world.Part<Preferences>().GetInt("IsPrivacyPolicyShown") == 1);
    CHECK(GlobalStorageController::Instance().LocalStorage.CachedUserProgress);   // a new game is there before the park is
    // The press comes after 0.1 s, while the first pictures still show: loading starts at once,
    // but the change of scene is held back.
    CHECK(journey.Loader().InitialBundlesLoader.InLoadingBundles());
    CHECK(journey.IsShown("Progress/Bar"));
    journey.Press();   // an impatient player
    journey.world.RunFor(0.3f);
    CHECK(journey.told == "");
    CHECK_FALSE(GameController::GameStarted());

    journey.world.RunFor(2);
    // A single entry, so the second press did not start a second load.
    CHECK(journey.told == "SplashScreen>BrambuScene ");
    CHECK(GameController::GameStarted());
    CHECK_FALSE(journey.world.scenes.Find("SplashScreen"));
}

TEST_CASE("between the park and its levels") {
    Journey journey;
    journey.EnterPark();
    SceneLoader& loader = journey.Loader();
    StorageController& storage = *StorageController::Instance();
    loader.TryStartMatch3(false);
    // Asked for while the way to the level is already under way. It leaves no entry in told.
    loader.Load("SplashScreen", LoadMode::Single);   // dropped: the screen opens for another one
    CHECK_FALSE(journey.IsShown("Logo"));            // a picture of the board instead
    journey.world.RunFor(2);
    CHECK(journey.told == "BrambuScene>Match3Scene ");
    CHECK(journey.world.scenes.Active()->name == "Match3Scene");
    CHECK(journey.Screen().IsWindowCompletelyClosed());
    CHECK_FALSE(storage.WaitForReapply);

    loader.ReloadMatch3Scene();
    journey.world.RunFor(2);
    // A reload is again reported as coming from the park, not as Match3Scene>Match3Scene.
    CHECK(journey.told == "BrambuScene>Match3Scene BrambuScene>Match3Scene ");
    CHECK(journey.Screen().IsWindowCompletelyClosed());

    journey.told.clear();
    loader.LoadMainScene();
    // Set within the call itself, before a single frame has run, and taken back once the park is
    // loaded.
    CHECK(storage.WaitForReapply);   // the level's end is not saved before the park has it
    CHECK(journey.IsShown("Logo"));
    journey.world.RunFor(2);
    CHECK(journey.told == "Match3Scene>BrambuScene ");
    CHECK_FALSE(journey.world.scenes.Find("Match3Scene"));
    CHECK_FALSE(storage.WaitForReapply);
}

TEST_CASE("without a heart nobody enters a level") {
    Journey journey;
    journey.EnterPark();
    while (GameController::Instance()->GetHearts() > 0) GameController::Instance()->RemoveOneHeart();
    journey.Loader().TryStartMatch3(false);
    // Long enough for a level to load, as the case above shows, so an empty told means that the
    // request was refused and not merely late.
    journey.world.RunFor(2);
    CHECK(journey.told == "");
    CHECK(journey.Loader().CurrentSceneName == "BrambuScene");
}
