#include "game/settings/UISettingsWindow.h"

#include "engine/platform/Preferences.h"
#include "game/start/GameController.h"
#include "game/ui/windows/UIServicePopup.h"
#include "game/ui/windows/UIUserInputWindow.h"
#include "tests/game/Journey.h"

namespace {

struct Settings : Journey {
    UISettingsWindow* window;
    Settings() {
        EnterPark();
        window = Window<UISettingsWindow>("Settings");
        window->OpenPopup();
        world.RunFor(0.5f);
    }
    SceneObject& At(const char* path) const { return *window->object->Child(path); }
    int Preference(const char* key) { return world.Part<Preferences>().GetInt(key, -1); }
};

}   // namespace

TEST_CASE("the settings show the switches as they are, and keep what the player chooses") {
    Settings settings;
    auto* music = settings.At("Panel/Rows/Music/Toggle").Get<UIToggle>();
    CHECK(music->IsOn());
    music->SetOn(false);
    CHECK(settings.Preference("PlayerPrefs.MuteMusic") == 1);
    settings.window->ClosePopupDenied();
    settings.world.RunFor(0.5f);

    music->SetOn(true);   // by nobody: the window is closed
    settings.world.Part<Preferences>().SetInt("PushDisable", 0);
    settings.window->OpenPopup();
    settings.window->OpenPopup();
    CHECK(settings.Preference("PushDisable") == 0);   // showing that switch is no wish of the player
    settings.window->_pushEnableToggle->SetOn(true);
    settings.window->_pushEnableToggle->SetOn(false);
    CHECK(settings.Preference("PushDisable") == 1);
}

TEST_CASE("what the publisher does not offer has no button") {
    Settings settings;
    for (const char* hidden : {"Panel/Pages/ButtonRateUs", "Panel/Pages/ButtonGetId", "Panel/Pages/ButtonReportIssue", "Others/ButtonLanguage", "Others/CommunityToggle",
                               "Others/ButtonPushEnable", "Others/ButtonInfo", "Others/ButtonFacebook", "Others/ButtonGames", "Others/ButtonShare"}) {
        CAPTURE(hidden);
        CHECK_FALSE(settings.At(hidden).IsActiveInScene());
    }
    CHECK(settings.At("Panel/Rows/Language").IsActiveInScene());
}

TEST_CASE("language and name are chosen from the settings") {
    Settings settings;
    CHECK(settings.window->_languageCodeTextElement->text == "English");
    settings.window->OnSwitchLanguage();
    CHECK(settings.window->languageMenu->object->IsActiveInScene());
    Language::SwitchLanguage("DE");
    CHECK(settings.window->_languageCodeTextElement->text == "Deutsch");
    CHECK(settings.At("Panel/Ribbon/Title").Get<UIText>()->text == "Einstellungen");

    settings.window->OnVisitPrivacyPolicyButtonClick();
    CHECK(settings.Window<UIServicePopup>("ServicePrivacyPolicyPopup")->buttonAcceptedTextElement->text == "Datenschutz");   // it fits the button

    settings.window->OnChangeNameButtonClick();
    auto* question = settings.Window<UIUserInputWindow>("UserInput");
    question->inputField->SetText("Anna");
    question->OnSubmitButtonClick();
    CHECK(settings.window->_nameTextElement->text == "Anna");
    settings.window->ClosePopupDenied();
    settings.window->_nameTextElement->text = "";
    settings.window->OpenPopup();
    CHECK(settings.window->_nameTextElement->text == "Anna");
}
