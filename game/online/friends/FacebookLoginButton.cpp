/*
 * Two components connect the start screen with the outcome of a sign-in, which reaches them
 * through OnFbLogin. One lets the backdrop listen and then starts the Facebook scene; the other
 * shows its button on a reminder and hides it after a success.
 */
#include "game/online/friends/FacebookLoginButton.h"

#include "engine/base/Describe.h"
#include "game/core/GameScenes.h"
#include "game/online/windows/UIFacebookloginPopUp.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(FacebookActions::FbLoginRewardedType) {
    type.Value("None", FacebookActions::FbLoginRewardedType::None);
    type.Value("RewardedCoins", FacebookActions::FbLoginRewardedType::RewardedCoins);
}
DESCRIBE(FacebookLoginButton) {
    type.Base<Component>();
    type.Operation("FacebookLogin", &FacebookLoginButton::FacebookLogin);
}
DESCRIBE(FbLoginButton) {
    type.Base<Component>();
    type.Fields<&FbLoginButton::button, &FbLoginButton::_rewardedType>();
    type.Operation("ClickButtonAction", &FbLoginButton::ClickButtonAction);
}

void FacebookLoginButton::FacebookLogin() {
    backdrop = FindWindow<UIFacebookBackGround>();
    if (backdrop) {
        backdrop->object->SetActive(true);
        // Added before the scene starts, so that an early outcome is not missed. The listener is
        // the backdrop and not this button, so WhenDestroyed must remove it under the same pair of
        // object and method.
        FacebookActions::OnFbLogin->Add(backdrop.Get(), &UIFacebookBackGround::OnLogin);
    }
    GameScenes::Instance()->StartFacebook();
}
void FacebookLoginButton::WhenDestroyed() {
    if (backdrop) FacebookActions::OnFbLogin->Remove(backdrop.Get(), &UIFacebookBackGround::OnLogin);
}

void FbLoginButton::WhenEnabled() {
    FacebookActions::OnCallFbReminder->Add(this, &FbLoginButton::Show);
    button->SetActive(false);
}
void FbLoginButton::Show() {
    button->SetActive(true);
    FacebookActions::OnFbLogin->Add(this, &FbLoginButton::OnLogin);
}
void FbLoginButton::OnLogin(bool succeeded) {
    // After a failure the button stays, for another try.
    if (succeeded) button->SetActive(false);
}
// Takes back what WhenEnabled and Show have added, so that neither event calls a disabled
// component.
void FbLoginButton::WhenDisabled() {
    FacebookActions::OnCallFbReminder->Remove(this, &FbLoginButton::Show);
    FacebookActions::OnFbLogin->Remove(this, &FbLoginButton::OnLogin);
}
