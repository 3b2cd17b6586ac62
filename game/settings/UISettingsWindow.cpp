#include "game/settings/UISettingsWindow.h"

#include <vector>

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextUtils.h"
#include "game/core/AppUtils.h"
#include "game/core/Constants.h"
#include "game/core/GameSettings.h"
#include "game/online/accounts/SocialServices.h"
#include "game/online/friends/FacebookActions.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/player/Player.h"
#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIServicePopup.h"
#include "game/ui/windows/UIUserInputWindow.h"

static constexpr int kLongestName = 15;

DESCRIBE(UISettingsWindow) {
    type.Base<UIPopupWindow>();
    type.Fields<&UISettingsWindow::_musicToggle, &UISettingsWindow::_soundToggle,
                &UISettingsWindow::_languageCodeTextElement, &UISettingsWindow::_nameTextElement,
                &UISettingsWindow::languageMenu, &UISettingsWindow::_buttonFacebook, &UISettingsWindow::_gpButton,
                &UISettingsWindow::_sharingButton, &UISettingsWindow::_fbButtonText, &UISettingsWindow::_pushEnableText,
                &UISettingsWindow::_gpToggle, &UISettingsWindow::_pushEnableToggle, &UISettingsWindow::testPopup,
                &UISettingsWindow::testButton>();
    type.Operation("OnSwitchMusic", &UISettingsWindow::OnSwitchMusic);
    type.Operation("OnSwitchSound", &UISettingsWindow::OnSwitchSound);
    type.Operation("OnSwitchLanguage", &UISettingsWindow::OnSwitchLanguage);
    type.Operation("OnChangeNameButtonClick", &UISettingsWindow::OnChangeNameButtonClick);
    type.Operation("ClickFbButtonAction", &UISettingsWindow::ClickFbButtonAction);
    type.Operation("ClickGpButtonAction", &UISettingsWindow::ClickGpButtonAction);
    type.Operation("OnShareButtonClick", &UISettingsWindow::OnShareButtonClick);
    type.Operation("OnRateUsButtonClick", &UISettingsWindow::OnRateUsButtonClick);
    type.Operation("OnGetFbIdButtonClick", &UISettingsWindow::OnGetFbIdButtonClick);
    type.Operation("OnReportIssueButtonClick", &UISettingsWindow::OnReportIssueButtonClick);
    type.Operation("OnVisitFacebookButtonClick", &UISettingsWindow::OnVisitFacebookButtonClick);
    type.Operation("OnVisitYoutubeButtonClick", &UISettingsWindow::OnVisitYoutubeButtonClick);
    type.Operation("OnVisitInstagramButtonClick", &UISettingsWindow::OnVisitInstagramButtonClick);
    type.Operation("OnVisitTwitterButtonClick", &UISettingsWindow::OnVisitTwitterButtonClick);
    type.Operation("OnVisitPrivacyPolicyButtonClick", &UISettingsWindow::OnVisitPrivacyPolicyButtonClick);
}

static std::string Text(const char* key) { return Language::Get(key, Constants::LOCALIZATION_SHEET_COMMON); }
// --- opening and closing

void UISettingsWindow::OpenWindow() {
    UIPopupWindow::OpenWindow();
    if (AudioManager* sound = AudioManager::Instance()) {
        _musicToggle->SetOn(sound->IsMusicOn());
        _soundToggle->SetOn(sound->IsSoundOn());
    }
    _pushEnableToggle->onChange.Remove(this, &UISettingsWindow::OnSwitchPushEnable);   // setting it is no wish of the player
    _pushEnableToggle->SetOn(false);
    _pushEnableToggle->onChange.Add(this, &UISettingsWindow::OnSwitchPushEnable);
    UpdatePushText();
    testPopup->SetActive(false);
    testButton->SetActive(Player::Instance() && Player::Instance()->GameSettings().IsTest());
    UpdateLanguageCodeText();
    UpdateNameText();
    UpdateFacebookButton();
    UpdateGpButton();
    UpdateShareButton();
    HideUI();
    HideUIButton();
}

void UISettingsWindow::CloseWindow() {
    if (!FacebookActions::IsFacebookLoggedIn()) ForgetFbLogin();
    testPopup->SetActive(false);
    UIPopupWindow::CloseWindow();
    _pushEnableToggle->onChange.Remove(this, &UISettingsWindow::OnSwitchPushEnable);
}

static void AddActive(SceneObject* object, std::vector<SceneObject*>& all) {
    if (!object->IsActiveInScene()) return;
    all.push_back(object);
    for (SceneObject* child : object->Children()) AddActive(child, all);
}

// What is hidden once is not looked at again, and stays hidden.
void UISettingsWindow::HideUIButton() {
    static constexpr auto kNever = [] { return false; };
    static constexpr struct {
        std::string_view name;
        bool (*isOffered)();
    } kButtons[] = {
        {"ButtonRateUs", QvSDKManager::IsExcode},
        {"ButtonGetId", QvSDKManager::IsHelp},
        {"ButtonReportIssue", QvSDKManager::IsProtocol},
        {"ButtonLanguage", kNever},
        {"CommunityToggle", kNever},
        {"ButtonPushEnable", kNever},
        {"ButtonInfo", kNever},
    };
    std::vector<SceneObject*> all;
    AddActive(object, all);
    for (SceneObject* each : all)
        for (auto& button : kButtons)
            if (each->name == button.name) each->SetActive(button.isOffered());
}

// --- what it says

void UISettingsWindow::OnLanguageSwitch() {
    UpdateLanguageCodeText();
    UpdateFacebookButton();
    UpdateGpButton();
    UpdatePushText();
}

void UISettingsWindow::UpdateLanguageCodeText() { _languageCodeTextElement->text = languageMenu->GetLanguageName(); }
void UISettingsWindow::UpdateNameText() {
    if (Player* player = Player::Instance()) _nameTextElement->text = TextUtils::AsTyped(player->GetUserInput(Constants::USER_INPUT_NAME).value_or(""));
}
void UISettingsWindow::UpdatePushText() { _pushEnableText->text = Text(_pushEnableToggle->IsOn() ? PUSH_ENABLE_TEXT_KEY : PUSH_DISABLED_TEXT_KEY); }
void UISettingsWindow::UpdateFacebookButton() {
    _fbButtonText->text = Text(FacebookActions::IsFacebookLoggedIn() ? LOG_OUT_TEXT_KEY : LOG_IN_TEXT_KEY);
}
void UISettingsWindow::UpdateGpButton() {
    _gpButton->SetActive(false);
    _gpToggle->SetOn(GplayServices::Connected() || GplayServices::ConnectedPrefs());
}

// --- switches

void UISettingsWindow::OnSwitchMusic(bool value) {
    if (AudioManager* sound = AudioManager::Instance()) sound->SwitchMusic(value, false);
}
void UISettingsWindow::OnSwitchSound(bool value) {
    if (AudioManager* sound = AudioManager::Instance()) sound->SwitchSound(value, false);
}

void UISettingsWindow::OnSwitchPushEnable(bool value) { value ? OnPushEnabled() : OnPushDisabled(); }
void UISettingsWindow::OnPushEnabled() {
    Player::Instance()->EnablePushNotifications();
    _pushEnableText->text = Text(PUSH_ENABLE_TEXT_KEY);
}
void UISettingsWindow::OnPushDisabled() {
    Player::Instance()->DisablePushNotifications();
    _pushEnableText->text = Text(PUSH_DISABLED_TEXT_KEY);
}

// --- the player's name

void UISettingsWindow::OnChangeNameButtonClick() {
    auto* input = FindWindow<UIUserInputWindow>();
    Player* player = Player::Instance();
    if (!input || !player) return;
    const std::string now = player->GetUserInput(Constants::USER_INPUT_NAME).value_or("");
    input->OpenPopup([this](const PopupCallbackParameters& answer) { OnNameChanged(answer); }, {Text(CHANGE_NAME_TEXT_KEY), kLongestName, now});
}

void UISettingsWindow::OnNameChanged(const PopupCallbackParameters& answer) {
    auto* name = std::any_cast<std::string>(&answer.CustomData);
    if (answer.CallbackType != PopupCallbackType::Accepted || !name || name->empty()) return;
    Player::Instance()->SetUserInput(Constants::USER_INPUT_NAME, *name);
    UpdateNameText();
}

// --- accounts

void UISettingsWindow::ClickFbButtonAction() {
    if (FacebookActions::IsFacebookLoggedIn()) {
        FacebookActions::FacebookLogout();
        _fbButtonText->text = Text(LOG_IN_TEXT_KEY);
        return;
    }
    if (!std::exchange(_fbCallBackIsSetted, true)) FacebookActions::OnFbLogin->Add(this, &UISettingsWindow::FbLoginCallBack);
    FacebookActions::LoginToFbWithInternetChecking(FacebookActions::FbLoginRewardedType::None);
}

void UISettingsWindow::FbLoginCallBack(bool success) {
    if (success) _fbButtonText->text = Text(LOG_OUT_TEXT_KEY);
}

void UISettingsWindow::ForgetFbLogin() {
    if (std::exchange(_fbCallBackIsSetted, false)) FacebookActions::OnFbLogin->Remove(this, &UISettingsWindow::FbLoginCallBack);
}

void UISettingsWindow::ClickGpButtonAction() {
    if (!GplayServices::Connected()) return GplayServices::InitAndConnect(true, [toggle = _gpToggle](bool worked) { toggle->SetOn(worked); });
    GplayServices::Disconnect();
    UpdateGpButton();
}

// --- pages

void UISettingsWindow::OnRateUsButtonClick() { QvSDKManager::GetExcode(); }
void UISettingsWindow::OnGetFbIdButtonClick() { QvSDKManager::ShowHelp(); }
void UISettingsWindow::OnReportIssueButtonClick() { QvSDKManager::ShowProtocol(); }
void UISettingsWindow::OnVisitFacebookButtonClick() { AppUtils::OpenLinkInNewTab(Constants::LINK_FACEBOOK, false); }
void UISettingsWindow::OnVisitYoutubeButtonClick() { AppUtils::OpenLinkInNewTab(Constants::LINK_YOUTUBE, false); }
void UISettingsWindow::OnVisitInstagramButtonClick() { AppUtils::OpenLinkInNewTab(Constants::LINK_INSTAGRAM, false); }
void UISettingsWindow::OnVisitTwitterButtonClick() { AppUtils::OpenLinkInNewTab(Constants::LINK_TWITTER, false); }

void UISettingsWindow::OnVisitPrivacyPolicyButtonClick() {
    auto* popup = FindWindow<UIServicePopup>("ServicePrivacyPolicyPopup");
    if (!popup) return;
    auto answer = [](const PopupCallbackParameters& how) {
        if (how.CallbackType == PopupCallbackType::Accepted) AppUtils::OpenLinkInNewTab(Constants::LINK_PRIVACY_POLICY, false);
    };
    popup->OpenPopup(answer, Text(Constants::LOCALIZATION_KEY_ABOUT_US),
                     Text(PRIVACY_TEXT_KEY), Text(Constants::LOCALIZATION_KEY_ABOUT_US_CONTINUE), Text(Constants::LOCALIZATION_KEY_ABOUT_US_TEXT));
}

void UISettingsWindow::OnShareButtonClick() {
    if (auto* park = FindWindow<UIGameWindow>()) park->OnShareButtonClick();
}
