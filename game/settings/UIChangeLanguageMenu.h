#pragma once

#include <map>
#include <string>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "engine/ui/UIToggle.h"
#include "game/content/texts/LocalizedImage.h"

// One language in the menu.
class UILanguageButton : public Component {
 public:
    Ref<UIButton> button;
    Ref<UIImage> icon;
    Ref<UIText> text;
    Ref<UIToggle> toggle;   // on for the language that is played in
};

// All languages to choose from. It closes when the game speaks the new one; when its letters do not come, the old one is
// marked again.
class UIChangeLanguageMenu : public Component {
 public:
    Ref<UILanguageButton> languageBtnTmplate;
    Ref<LanguageIconSettings> settings;

    std::string GetLanguageName() const;   // of the one played in

    void CreateButtons();
    void SwitchLanguage(int languageIndex);
    void OnAbortSwitchLanguage();
    void OnSuccessSwitchLanguage();
    void CloseWindow() { object->SetActive(false); }

    void WhenEnabled() override;
    void WhenStarted() override { CreateButtons(); }
    void WhenDisabled() override;

 private:
    void MarkCurrent();

    std::map<int, Ref<UILanguageButton>> languageButtons;   // by their places in the menu
};
