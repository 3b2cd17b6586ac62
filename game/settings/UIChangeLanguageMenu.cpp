#include "game/settings/UIChangeLanguageMenu.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/content/texts/Language.h"

DESCRIBE(UILanguageButton) {
    type.Base<Component>();
    type.Fields<&UILanguageButton::button, &UILanguageButton::icon, &UILanguageButton::text,
                &UILanguageButton::toggle>();
}
DESCRIBE(UIChangeLanguageMenu) {
    type.Base<Component>();
    type.Fields<&UIChangeLanguageMenu::languageBtnTmplate, &UIChangeLanguageMenu::settings>();
    type.Operation("CloseWindow", &UIChangeLanguageMenu::CloseWindow);
}

void UIChangeLanguageMenu::WhenEnabled() {
    Language::OnAbortSwitch().Add(this, &UIChangeLanguageMenu::OnAbortSwitchLanguage);
    Language::OnSuccessSwitch().Add(this, &UIChangeLanguageMenu::OnSuccessSwitchLanguage);
    MarkCurrent();
}
void UIChangeLanguageMenu::WhenDisabled() {
    Language::OnAbortSwitch().Remove(this, &UIChangeLanguageMenu::OnAbortSwitchLanguage);
    Language::OnSuccessSwitch().Remove(this, &UIChangeLanguageMenu::OnSuccessSwitchLanguage);
    CloseWindow();   // it does not come back with the window around it
}

static LanguageCode CodeAt(int index) { return Language::AvailableLanguages()[static_cast<size_t>(index)]; }
std::string UIChangeLanguageMenu::GetLanguageName() const { return settings->GetName(Language::CurrentLanguage()); }

void UIChangeLanguageMenu::CreateButtons() {
    SceneObject* row = languageBtnTmplate->object;
    for (int i = 0; i < static_cast<int>(Language::AvailableLanguages().size()); ++i) {
        const LanguageCode code = CodeAt(i);
        UILanguageButton* entry = Clone(languageBtnTmplate.Get(), row->Parent());
        entry->object->SetAsLastSibling();
        entry->object->SetActive(true);
        if (entry->text) entry->text->text = settings->GetName(code);
        if (entry->icon) entry->icon->sprite = FindIcon(settings->icons, code);
        if (entry->button) entry->button->onClick.Add(this, [this, i] { SwitchLanguage(i); });
        languageButtons[i] = entry;
    }
    row->SetActive(false);
    MarkCurrent();
}

void UIChangeLanguageMenu::MarkCurrent() {
    for (auto& [index, button] : languageButtons)
        if (button && button->toggle) button->toggle->SetOn(CodeAt(index) == Language::CurrentLanguage());
}

void UIChangeLanguageMenu::SwitchLanguage(int languageIndex) { Language::SwitchLanguage(CodeAt(languageIndex), false); }

void UIChangeLanguageMenu::OnAbortSwitchLanguage() { MarkCurrent(); }

void UIChangeLanguageMenu::OnSuccessSwitchLanguage() {
    Language::OnLanguageSwitch();
    MarkCurrent();
    CloseWindow();
}
