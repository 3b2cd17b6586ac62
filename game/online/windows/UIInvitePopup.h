#pragma once

#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// No friend plays yet: would the player like to ask some?
class UIInvitePopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_INVITE;

    void Invite();
};

// The same as a plain window.
class UIInviteFriendsWindow : public UIBaseWindow {
 public:
    void InviteFriendsButtonAction();
    void ButtonCloseAction() { CloseWindow(); }
};
