#pragma once

#include "engine/ui/UIText.h"
#include "engine/ui/UIToggle.h"
#include "game/content/texts/ILocalize.h"
#include "game/settings/UIChangeLanguageMenu.h"
#include "game/ui/windows/UIPopupWindow.h"

// Music, sounds, language and the player's name, and the publisher's pages as far as it has some.
class UISettingsWindow : public UIPopupWindow, public ILocalize {
 public:
    static constexpr const char* LOG_IN_TEXT_KEY = "SettingsWindow.FBLogIn";
    static constexpr const char* LOG_OUT_TEXT_KEY = "SettingsWindow.FBLogOut";
    static constexpr const char* PUSH_ENABLE_TEXT_KEY = "SettingsWindow.PushEnabled";
    static constexpr const char* PUSH_DISABLED_TEXT_KEY = "SettingsWindow.PushDisabled";
    static constexpr const char* CHANGE_NAME_TEXT_KEY = "SettingsWindow.ChangeName";
    static constexpr const char* PRIVACY_TEXT_KEY = "SettingsWindow.Privacy";   // the policy's full name needs more room than a button has

    Ref<UIToggle> _musicToggle, _soundToggle;
    Ref<UIText> _languageCodeTextElement, _nameTextElement;
    Ref<UIChangeLanguageMenu> languageMenu;
    Ref<SceneObject> _buttonFacebook, _gpButton, _sharingButton;   // hidden in this edition
    Ref<UIText> _fbButtonText, _pushEnableText;
    Ref<UIToggle> _gpToggle, _pushEnableToggle;
    Ref<SceneObject> testPopup, testButton;                        // for who makes the game

    using UIPopupWindow::CloseWindow;
    void OpenWindow() override;
    void CloseWindow() override;
    void OnLanguageSwitch() override;
    void WhenDestroyed() override { ForgetFbLogin(); }

    // --- what its controls do
    void OnSwitchMusic(bool value);
    void OnSwitchSound(bool value);
    void OnSwitchLanguage() { languageMenu->object->SetActive(true); }
    void OnSwitchPushEnable(bool value);
    void OnChangeNameButtonClick();
    void ClickFbButtonAction();
    void ClickGpButtonAction();
    void OnShareButtonClick();
    void OnRateUsButtonClick();
    void OnGetFbIdButtonClick();
    void OnReportIssueButtonClick();
    void OnVisitFacebookButtonClick();
    void OnVisitYoutubeButtonClick();
    void OnVisitInstagramButtonClick();
    void OnVisitTwitterButtonClick();
    void OnVisitPrivacyPolicyButtonClick();

 private:
    void UpdatePushText();
    void UpdateLanguageCodeText();
    void UpdateNameText();
    void UpdateFacebookButton();
    void UpdateGpButton();
    void UpdateShareButton() { _sharingButton->SetActive(false); }
    void HideUI() { _buttonFacebook->SetActive(false); }
    void HideUIButton();
    void OnPushEnabled();
    void OnPushDisabled();
    void OnNameChanged(const PopupCallbackParameters& answer);
    void FbLoginCallBack(bool success);
    void ForgetFbLogin();

    bool _fbCallBackIsSetted = false;
};
