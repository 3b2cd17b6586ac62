#include "game/online/windows/UIInvitePopup.h"

#include "engine/base/Describe.h"
#include "game/online/friends/FacebookActions.h"

DESCRIBE(UIInvitePopup) {
    type.Base<UIPopupWindow>();
    type.Operation("Invite", &UIInvitePopup::Invite);
}
DESCRIBE(UIInviteFriendsWindow) {
    type.Base<UIBaseWindow>();
    type.Operation("InviteFriendsButtonAction", &UIInviteFriendsWindow::InviteFriendsButtonAction);
    type.Operation("ButtonCloseAction", &UIInviteFriendsWindow::ButtonCloseAction);
}

void UIInvitePopup::Invite() {
    FacebookActions::TryOpenInviteFriends();
    CloseWindow();
}
void UIInviteFriendsWindow::InviteFriendsButtonAction() {
    FacebookActions::TryOpenInviteFriends();
    CloseWindow();
}
