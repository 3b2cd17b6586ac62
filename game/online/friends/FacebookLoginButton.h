#pragma once

#include "engine/scene/SceneObject.h"
#include "game/online/friends/FacebookActions.h"

class UIFacebookBackGround;

// A button of the start screen that begins with a sign-in. Spare: the start screen has neither, since there is nobody
// to sign in with.
class FacebookLoginButton : public Component {
 public:
    void FacebookLogin();
    void WhenDestroyed() override;

 private:
    Ref<UIFacebookBackGround> backdrop;
};

// One that shows only when the player is to be reminded of signing in.
class FbLoginButton : public Component {
 public:
    Ref<SceneObject> button;
    FacebookActions::FbLoginRewardedType _rewardedType = FacebookActions::FbLoginRewardedType::None;

    void ClickButtonAction() { FacebookActions::LoginToFbWithInternetChecking(_rewardedType); }
    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    void Show();
    void OnLogin(bool succeeded);
};
