#include <doctest/doctest.h>

#include "engine/audio/Sounds.h"
#include "engine/platform/Preferences.h"
#include "game/content/sound/AmbientSoundPlayerController.h"
#include "game/content/sound/AudioEmitter.h"
#include "game/content/sound/AudioManager.h"
#include "game/match3/view/AudioAssistant.h"
#include "tests/game/Game.h"

namespace {

// A game with its real sounds, as far as the start screen.
struct Radio : Game {
    AudioManager* audio;

    Radio() {
        assets.LookIn(Files::Join(world.Part<Folders>().streaming, "AssetBundles"));
        LoadBundles();
        auto* bundles = AssetBundlesLoader::Instance();
        bundles->StreamingBundlesStorage->AddBundleParams({"audio"});
        bundles->LoadAssetBundle("audio", true);
        SceneLoader::Instance()->CurrentSceneName = "SplashScreen";
        audio = Clone(assets.GetBuiltIn<AudioManager>("sounds/GameSounds"));
        world.RunFor(0.2f);
    }
    void EnterPark() {
        ChangeScene("SplashScreen", "BrambuScene");
        Start();
        world.RunFor(5);
    }
    void EnterLevel() {
        ChangeScene("BrambuScene", "Match3Scene");
        Clone(assets.Get<SceneObject>("audio/LevelSounds"));
        world.RunFor(1);
    }
    // What can be heard; "ChipCrush_3" is a "ChipCrush".
    std::string Heard() const {
        std::string all;
        for (auto& each : World::Current().Part<Sounds>().All())
            if (each.volume > 0) all += each.clip.substr(0, each.clip.find_last_not_of("_0123456789") + 1) + " ";
        return all;
    }
};

bool IsAir(const std::string& heard) { return heard == "ParkAir " || heard == "ParkBrook " || heard == "ParkBirds "; }

}   // namespace

TEST_CASE("the park has its music and its air, a level has neither") {
    Radio radio;
    CHECK(radio.Heard() == "");
    radio.EnterPark();
    CHECK(radio.Heard().starts_with("ParkDay "));
    CHECK(IsAir(radio.Heard().substr(8)));
    radio.world.RunFor(28.5f);   // one air gives way to the next
    CHECK(radio.world.Part<Sounds>().All().size() == 3);
    radio.audio->PlaySceneSound("SceneAudioContainer", "GateOpen");
    CHECK(radio.Heard().find("GateOpen") != std::string::npos);

    radio.ChangeScene("BrambuScene", "Match3Scene");
    radio.world.RunFor(1);
    radio.audio->PlaySceneSound("SceneAudioContainer", "GateOpen");
    CHECK(radio.Heard() == "");
    radio.audio->PlayDefaultUISound(AudioClipType::DefaultButton);
    CHECK(radio.Heard() == "ui_button ");
    radio.ChangeScene("Match3Scene", "BrambuScene");
    radio.world.RunFor(1);
    CHECK(radio.Heard().find("ParkDay") != std::string::npos);
}

TEST_CASE("the player's switches are remembered, and hold for park and level") {
    for (int run = 0; run < 2; ++run) {
        CAPTURE(run);
        Radio radio;
        CHECK(radio.audio->IsMusicOn() == (run == 0));
        radio.audio->SwitchMusic(false, false);
        radio.EnterPark();
        CHECK(IsAir(radio.Heard()));
        radio.audio->SwitchSound(false, true);   // in a level: the park's air follows later
        CHECK(IsAir(radio.Heard()));
        radio.audio->SwitchSound(true, true);
        radio.audio->SwitchSound(false, false);
        radio.audio->PlayUISound("ui_click");
        CHECK(radio.Heard() == "");
        radio.audio->SwitchSound(true, false);
        radio.world.RunFor(1);
        CHECK(IsAir(radio.Heard()));
        CHECK(radio.world.Part<Preferences>().GetInt("PlayerPrefs.MuteMusic") == 1);
        CHECK(radio.world.Part<Preferences>().GetInt("PlayerPrefs.MuteSound") == 0);
    }
}

TEST_CASE("an animation names its sound in one text") {
    Radio radio;
    radio.EnterPark();
    auto* emitter = NewObject("Lemur")->Add<AnimationAudioEmitter>();
    for (const char* text : {"SceneAudioContainer/AnimalFeed", "SceneAudioContainer,AnimalHappy", "SceneAudioContainer", "Nowhere/AnimalFeed", ""})
        emitter->AnimationSound(text);
    CHECK(radio.Heard().find("AnimalFeed AnimalHappy ") != std::string::npos);
    CHECK(radio.world.Part<Sounds>().All().size() == 4);
}

TEST_CASE("every group of sounds of a level has one, and sounds once in a while") {
    Radio radio;
    radio.EnterLevel();
    for (const char* group : {"CoinsAdd", "RainbowCrush", "JamBottom", "ChipHit", "ChipCrush", "BlockCrush", "IceCrush", "RopeCrush", "GrassCrush",
                              "TileCharge", "Bomb0Crush", "Bomb1Crush", "Bomb2Crush", "Bomb3Crush", "SwapSuccess", "SwapFailed", "CreateBomb",
                              "CreateRainbow", "GetCoin", "MatchFly", "TimeWarning", "YouWin", "YouLose", "Buy", "FlaskFill", "TapTiles",
                              "TapFreezedTiles", "TapJellyTiles", "TapStoneTiles", "TapTiedTiles", "RocketFly", "UniqueObjectAppearSound",
                              "fakeMoveSound", "click_ice", "Launch3",
                              "HammerHit", "StarGet"}) {   // these two are in no list: their files are enough
        CAPTURE(group);
        AudioAssistant::Shot(group);
        CHECK(radio.world.Part<Sounds>().All().size() == 1);
        radio.world.RunFor(4);
    }
    for (int i = 0; i < 20; ++i) AudioAssistant::Shot("ChipCrush");
    AudioAssistant::Shot("Nothing");
    CHECK(radio.Heard() == "ChipCrush ");
    AudioAssistant::ShotForced("ChipCrush", 0.03f);
    radio.world.RunFor(0.1f);
    AudioAssistant::Shot("ChipCrush", 0);
    radio.world.RunFor(0.02f);
    CHECK(radio.Heard() == "ChipCrush ChipCrush ChipCrush ");
}

TEST_CASE("a row of bombs is no blast") {
    Radio radio;
    radio.EnterLevel();
    auto play = [&](const char* group) {
        AudioAssistant::Shot(group);
        const float loudness = radio.world.Part<Sounds>().All().back().volume;
        radio.world.RunFor(0.1f);
        return loudness;
    };
    const float first = play("Bomb0Crush"), second = play("Bomb1Crush"), third = play("Bomb0Crush");
    CHECK(second < first);   // of whatever size
    CHECK(third < second);
    CHECK(play("ChipCrush") == first);
    radio.world.RunFor(1);
    CHECK(play("Bomb2Crush") == first);
}

TEST_CASE("a fanfare lowers the music and gives it back") {
    Radio radio;
    radio.EnterLevel();
    auto loudness = [&] { return radio.world.Part<Sounds>().All().at(0).volume; };
    AudioAssistant::main->PlayMusic("Field");
    radio.world.RunFor(1);
    CHECK(radio.Heard() == "Field ");
    AudioAssistant::ShotWithFadeMusic("YouLose", 0.5f, 0.5f, 0);
    radio.world.RunFor(0.25f);
    CHECK(loudness() == doctest::Approx(0.5f).epsilon(0.1));
    radio.world.RunFor(0.5f);
    CHECK(loudness() == 0);
    radio.world.RunFor(4);
    CHECK(loudness() == 1);

    AudioAssistant::SwitchMusic(false);
    CHECK(radio.Heard() == "");
    AudioAssistant::main->PlayMusic("Menu");
    AudioAssistant::SwitchMusic(true);
    radio.world.RunFor(1);
    CHECK(radio.Heard() == "Menu ");
    AudioAssistant::main->PlayMusic("Anything");
    radio.world.RunFor(1);
    CHECK(radio.Heard() == "");
}
