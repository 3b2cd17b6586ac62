#include "game/settings/UIChangeLanguageMenu.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/content/texts/Language.h"

DESCRIBE(UILanguageButton) {
    type.Base<Component>();
    type.Field("button", &UILanguageButton::button);
    type.Field("icon", &UILanguageButton::icon);
    type.Field("text", &UILanguageButton::text);
    type.Field("toggle", &UILanguageButton::toggle);
}
DESCRIBE(UIChangeLanguageMenu) {
    type.Base<Component>();
    type.Field("languageBtnTmplate", &UIChangeLanguageMenu::languageBtnTmplate);
    type.Field("settings", &UIChangeLanguageMenu::settings);
    type.Operation("CloseWindow", &UIChangeLanguageMenu::CloseWindow);
}

void UIChangeLanguageMenu::WhenEnabled() {
    Language::OnAbortSwitch().Add(this, &UIChangeLanguageMenu::OnAbortSwitchLanguage);
    Language::OnSuccessSwitch().Add(this, &UIChangeLanguageMenu::OnSuccessSwitchLanguage);
}
void UIChangeLanguageMenu::WhenDisabled() {
    Language::OnAbortSwitch().Remove(this, &UIChangeLanguageMenu::OnAbortSwitchLanguage);
    Language::OnSuccessSwitch().Remove(this, &UIChangeLanguageMenu::OnSuccessSwitchLanguage);
    CloseWindow();   // it does not come back with the window around it
}

void UIChangeLanguageMenu::CreateButtons() {
    SceneObject* row = languageBtnTmplate->object;
    const auto& languages = Language::AvailableLanguages();
    for (int i = 0; i < static_cast<int>(languages.size()); ++i) {
        LanguageCode code = languages[static_cast<size_t>(i)];
        UILanguageButton* entry = Clone(languageBtnTmplate.Get(), row->Parent());
        entry->object->SetAsLastSibling();
        entry->object->SetActive(true);
        std::string name = NameOf(code);
        std::replace(name.begin(), name.end(), '_', ' ');
        if (entry->text) entry->text->text = name;
        if (entry->icon) entry->icon->sprite = settings ? FindIcon(settings->icons, code) : nullptr;
        if (entry->button) entry->button->onClick.Add(this, [this, i] { SwitchLanguage(i); });
        bool isCurrent = code == Language::CurrentLanguage();
        if (isCurrent) currentIndex = i;
        if (entry->toggle) entry->toggle->SetOn(isCurrent);
        languageButtons[i] = entry;
    }
    row->SetActive(false);
}

void UIChangeLanguageMenu::SwitchLanguage(int languageIndex) {
    lastIndex = std::exchange(currentIndex, languageIndex);
    Language::SwitchLanguage(Language::AvailableLanguages()[static_cast<size_t>(languageIndex)], false);
}

void UIChangeLanguageMenu::OnAbortSwitchLanguage() {
    currentIndex = lastIndex;
    Ref<UILanguageButton> button = languageButtons[lastIndex];
    if (button && button->toggle) button->toggle->SetOn(true);
}

void UIChangeLanguageMenu::OnSuccessSwitchLanguage() {
    Language::OnLanguageSwitch();
    CloseWindow();
}
