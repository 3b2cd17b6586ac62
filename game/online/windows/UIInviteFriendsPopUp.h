#pragma once

#include "game/online/windows/UIFriendsPopup.h"

// Friends who do not play yet are asked into the park.
class UIInviteFriendsPopUp : public UIFriendsPopup {
 public:
    void OpenPopup(Callback callback, bool queue);   // spare: who is not signed in is led there first
    void InviteFriends();
    void Close() { CloseWindow(); }

    void OpenWindow() override;
    using UIFriendsPopup::CloseWindow;
    void CloseWindow() override;

 private:
    void OnFriends(const FacebookActions::Friends* friends);
    void OnInvited(bool isCancelled);
};
