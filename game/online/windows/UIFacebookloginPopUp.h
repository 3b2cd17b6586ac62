#pragma once

#include "engine/ui/UIText.h"
#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

// Instead of a sign-in: coins for watching a film. Spare: nothing leads here, since there is nobody to sign in with.
class UIFacebookloginPopUp : public UIBaseWindow {
 public:
    Ref<UIText> _rewardMoneyLabel;

    void OpenWindowWithShowButton() { OpenWindow(); }   // spare
    void FbLoginButtonAction();
    void ClickCloseButton();

    void CreateWindow() override;
    void OpenWindow() override;
    void TryCloseWindowByEscapeButton() override { ClickCloseButton(); }

 private:
    void OnRewarded(QvSDKManager::AdFailedToLoadEventArgs event);
    Routine CloseSoon();

    bool waitsForFilm = false;   // films are watched elsewhere, too
};

// Covers the start screen while the player signs in.
class UIFacebookBackGround : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_FACEBOOK_BACKGROUND;

    std::function<void()> OpenCallBack;

    void OpenWindow() override;
    void CloseWindow() override;
    void OnLogin(bool) { CloseWindow(); }
};
