#include "engine/animation/Tweens.h"
#include "engine/platform/Preferences.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GeneralSettings.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/player/ProgressData.h"
#include "game/save/SaveUserData.h"
#include "game/save/StorageController.h"
#include "game/start/FadeManager.h"
#include "game/start/GameController.h"
#include "game/start/UISplashScreen.h"
#include "game/ui/windows/UIServicePopup.h"
#include "tests/game/Journey.h"

TEST_CASE("one press leads into the park, as soon as the first pictures are over") {
    Journey journey;
    journey.world.RunFor(0.1f);
    journey.Press();
    CHECK(journey.world.Part<Preferences>().GetInt("IsPrivacyPolicyShown") == 1);
    CHECK(GlobalStorageController::Instance().LocalStorage.CachedUserProgress);   // a new game is there before the park is
    CHECK(journey.Loader().InitialBundlesLoader.InLoadingBundles());
    CHECK(journey.IsShown("Progress/Bar"));
    journey.Press();   // an impatient player
    journey.world.RunFor(0.3f);
    CHECK(journey.told == "");
    CHECK_FALSE(GameController::GameStarted());

    journey.world.RunFor(2);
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
    loader.Load("SplashScreen", LoadMode::Single);   // dropped: the screen opens for another one
    CHECK_FALSE(journey.IsShown("Logo"));            // a picture of the board instead
    journey.world.RunFor(2);
    CHECK(journey.told == "BrambuScene>Match3Scene ");
    CHECK(journey.world.scenes.Active()->name == "Match3Scene");
    CHECK(journey.Screen().IsWindowCompletelyClosed());
    CHECK(FadeManager::Instance->FadeImage->color.a == 0);   // it was dark on the way
    CHECK_FALSE(storage.WaitForReapply);

    loader.ReloadMatch3Scene();
    journey.world.RunFor(2);
    CHECK(journey.told == "BrambuScene>Match3Scene BrambuScene>Match3Scene ");
    CHECK(journey.Screen().IsWindowCompletelyClosed());

    journey.told.clear();
    loader.LoadMainScene();
    CHECK(storage.WaitForReapply);   // the level's end is not saved before the park has it
    CHECK(journey.IsShown("Logo"));
    journey.world.RunFor(2);
    CHECK(journey.told == "Match3Scene>BrambuScene ");
    CHECK_FALSE(journey.world.scenes.Find("Match3Scene"));
    CHECK_FALSE(storage.WaitForReapply);
}

TEST_CASE("a level that cannot be found leads back into the park, and the player is told") {
    Journey journey(Journey::Park::Real, Journey::Level::Real);
    journey.EnterPark();
    GameController::Instance()->GetProgress().Match3Level = 400;
    journey.Loader().TryStartMatch3(false);
    journey.world.RunFor(8, 0.05f);
    CHECK(journey.told == "BrambuScene>Match3Scene Match3Scene>BrambuScene ");
    CHECK(journey.world.scenes.Active()->name == "BrambuScene");
    CHECK(journey.Screen().IsWindowCompletelyClosed());
    CHECK(journey.Window<UIServicePopup>("ServicePopup")->IsWindowCompletelyOpen());
    CHECK_FALSE(StorageController::Instance()->WaitForReapply);
    CHECK(GameController::Instance()->GetHearts() == 5);
}

TEST_CASE("the park waits for a save that the disk holds back") {
    Journey journey;
    const std::string save = Files::Join(journey.world.Part<Folders>().persistent, "data.json");
    Files::MakeFolder(save);   // reads as an error
    journey.world.RunFor(1.5f);
    journey.Press();
    journey.world.RunFor(2);
    CHECK(journey.IsShown("Failed/Retry"));
    CHECK(journey.Text("Failed/Message").starts_with("Your device holds on to your saved game."));
    journey.Screen().Retry();
    journey.world.RunFor(1);
    CHECK(journey.IsShown("Failed/Retry"));
    CHECK_FALSE(GameController::GameStarted());

    CHECK(Files::Delete(save));
    GeneralSettings& settings = *ResourceManager::GetGeneralSettings();
    std::ofstream(save) << StringCipher::Encrypt(R"({"progressData": {"Match3Level": 9}})", settings.PP, settings.initVector);
    journey.Screen().Retry();
    journey.world.RunFor(1);
    CHECK_FALSE(journey.IsShown("Failed"));
    CHECK(GameController::GameStarted());
    CHECK(GameController::Instance()->GetMatch3Level() == 9);
}

TEST_CASE("fifty ways into a level and back leave nothing behind") {
    Journey journey(Journey::Park::Real);
    journey.EnterPark();
    auto goThere = [&](int times) {
        for (int i = 0; i < times; ++i) {
            journey.Loader().TryStartMatch3(false);
            journey.world.RunFor(1.5f, 0.05f);
            REQUIRE(journey.world.scenes.Active()->name == "Match3Scene");
            for (int way = 0; way < 2; ++way) {   // back, and then into a new park, as after a change of the save
                journey.Loader().LoadMainScene();
                journey.world.RunFor(1.5f, 0.05f);
                REQUIRE(journey.world.scenes.Active()->name == "BrambuScene");
            }
        }
        return fmt::format("{} components, {} routines, {} movements", journey.world.FindAll<Component>(Inactive::Included).size(),
                           journey.world.routines.Count(), journey.world.Part<Tweens>().Count());
    };
    const std::string atFirst = goThere(12);   // by then the loading screen has made each of its little pictures
    CHECK(goThere(50) == atFirst);
}

TEST_CASE("a level that cannot be found leads back into the park, and the player hears why") {
    Journey journey(Journey::Park::Real);
    journey.EnterPark();
    journey.Loader().TryStartMatch3(false);
    journey.world.RunFor(0.4f);
    LevelLoadController::LoadLevel(999);   // while its scene is still on the way in
    journey.world.RunFor(4);
    CHECK(journey.world.scenes.Active()->name == "BrambuScene");
    auto* message = journey.Window<UIServicePopup>("ServicePopup");
    CHECK(message->IsWindowCompletelyOpen());
    CHECK(message->mainTextElement->text == Language::Get("LevelMissing"));
}

TEST_CASE("without a heart nobody enters a level") {
    Journey journey;
    journey.EnterPark();
    while (GameController::Instance()->GetHearts() > 0) GameController::Instance()->RemoveOneHeart();
    journey.Loader().TryStartMatch3(false);
    journey.world.RunFor(2);
    CHECK(journey.told == "");
    CHECK(journey.Loader().CurrentSceneName == "BrambuScene");
}

TEST_CASE("a bundle that is missing is told, and the player can try again") {
    Journey journey;
    journey.world.RunFor(1.5f);
    auto* bundles = AssetBundlesLoader::CreateInstance(true);
    bundles->StreamingBundlesStorage->Path = journey.folder;   // the list names a bundle that does not lie there
    std::string list = Files::Read(Files::Join(journey.world.Part<Folders>().streaming, "AssetBundles/bundles_34.json")).bytes;
    list.insert(list.find('{', 1) + 1, R"("common_training": 1,)");
    std::ofstream(bundles->StreamingBundlesStorage->GetFilePath()) << list;

    journey.Press();
    journey.world.RunFor(2);
    CHECK(journey.IsShown("Failed/Retry"));
    CHECK_FALSE(journey.IsShown("Progress"));
    CHECK_FALSE(GameController::GameStarted());

    std::filesystem::create_directories(journey.folder / "common_training");
    std::ofstream(journey.folder / "common_training/note.txt") << "here";
    journey.Screen().Retry();
    journey.world.RunFor(1);
    CHECK_FALSE(journey.IsShown("Failed"));
    CHECK(GameController::GameStarted());
}

TEST_CASE("the loading screen says what it waits for, in the language of now") {
    Journey journey;
    journey.world.RunFor(0.1f);
    UISceneLoadingScreen& screen = journey.Screen();
    screen.ChangeLoadingMode(UISceneLoadingScreen::LoadingMode::Resources);   // closed, it only notes that
    CHECK(journey.Text("Progress/Title") == "");
    journey.Loader().ShowLoadingScreen();
    journey.world.RunFor(0.2f);
    CHECK(journey.Text("Progress/Title") == "Waking the animals");
    CHECK(journey.Text("Progress/Percent") == "\t100%");   // nothing is on its way
    const std::string hint = journey.Text("Hint");
    CHECK(hint.find("#!#") == std::string::npos);
    Language::SwitchLanguage("ZH_CN");
    for (int i = 0; i < 40; ++i) {   // one publisher has no friends to ask
        screen.OnLanguageSwitch();
        CHECK(journey.Text("Hint").find("Facebook") == std::string::npos);
    }
    CHECK(journey.Text("Progress/Title") != "Waking the animals");
}

TEST_CASE("each of the first pictures holds for a moment, on some devices with times of their own") {
    World world;
    auto* screen = NewObject("Splash")->Add<UISplashScreen>();
    std::string told;
    for (const char* name : {"one ", "two "}) {
        UISplashScreen::UISplash& splash = screen->splashes.emplace_back();
        splash.image = NewObject(name)->Add<UIImage>();
        splash.fadeOutDuration = 5;
        splash.ovverideTimes = {{Device::Platform::Desktop, 0, 3}, {Device::Platform::Desktop, 0, 0.2f}, {Device::Platform::Android, 0, 9}};
        splash.OnStart.Add([&told, name] { told += name; });
        splash.OnEnd.Add([&told] { told += "gone "; });
    }
    screen->Final.Add([&told] { told += "over"; });
    world.RunFor(0.4f);
    CHECK(told == "one ");
    world.RunFor(0.4f);
    CHECK(told == "one gone two ");
    CHECK(screen->splashes[0].image->color.a == 0);
    world.RunFor(0.8f);
    CHECK(told == "one gone two gone over");
}

TEST_CASE("the screen is tinted and clears up again") {
    World world;
    auto* fader = NewObject("Fader")->Add<FadeManager>();
    fader->FadeImage = NewObject("Image")->Add<UIImage>();
    fader->Fade(true, 0.5f, {0, 0, 0, 0.8f});
    world.RunFor(0.25f);
    CHECK(fader->FadeImage->color.a == doctest::Approx(0.4f).epsilon(0.1));
    world.RunFor(0.5f);
    CHECK(fader->FadeImage->color == Color{0, 0, 0, 0.8f});
    fader->Fade(false, 0);
    world.Frame(0.01f);
    CHECK(fader->FadeImage->color.a == 0);
}
