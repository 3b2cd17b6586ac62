#include "game/park/screen/UINotificationsPanel.h"

#include "engine/base/Describe.h"
#include "game/online/friends/MessagesManager.h"
#include "game/online/friends/RequestsManager.h"
#include "game/online/server/GameServer.h"
#include "game/quests/mail/MailManager.h"
#include "game/ui/badges/UINotificationAnchor.h"

DESCRIBE(NotificationAnchor) {
    type.Value("LeftBottom", NotificationAnchor::LeftBottom);
    type.Value("LeftMiddle", NotificationAnchor::LeftMiddle);
    type.Value("RightBottom", NotificationAnchor::RightBottom);
    type.Value("RightMiddle", NotificationAnchor::RightMiddle);
    type.Value("CenterTop", NotificationAnchor::CenterTop);
}
DESCRIBE(UINotificationAnchor) {
    type.Base<Component>();
    type.Fields<&UINotificationAnchor::anchor, &UINotificationAnchor::root, &UINotificationAnchor::anchorAnimation>();
}
DESCRIBE(UINotificationsPanel) {
    type.Base<Component>();
    type.Fields<&UINotificationsPanel::advancedLayoutGroup, &UINotificationsPanel::heartsNotificationElement,
                &UINotificationsPanel::mailNotificationElement, &UINotificationsPanel::saleNotificationContainer>();
}

void UINotificationsPanel::WhenStarted() {
    UpdateMailNotifications();
    if (MailManager* mails = MailManager::Instance()) {
        mails->OnAddMail.Add(this, &UINotificationsPanel::UpdateMailNotifications);
        mails->OnRemoveMail.Add(this, &UINotificationsPanel::UpdateMailNotifications);
    }
    MessagesManager::UpdateMessagesCount->Add(this, &UINotificationsPanel::OnGotRequestsList);
    GameServer::Instance().CheckServer();
    if (RequestsManager* inbox = RequestsManager::Instance()) {
        UpdateHeartsNotifications(static_cast<int>(inbox->requests.size()));
        inbox->OnAddRequest.Add(this, &UINotificationsPanel::UpdateHeartsNotifications);
    }
}

void UINotificationsPanel::WhenDestroyed() {
    if (MailManager::HasInstance()) {
        MailManager::Instance()->OnAddMail.Remove(this, &UINotificationsPanel::UpdateMailNotifications);
        MailManager::Instance()->OnRemoveMail.Remove(this, &UINotificationsPanel::UpdateMailNotifications);
    }
    MessagesManager::UpdateMessagesCount->Remove(this, &UINotificationsPanel::OnGotRequestsList);
    if (RequestsManager::HasInstance()) RequestsManager::Instance()->OnAddRequest.Remove(this, &UINotificationsPanel::UpdateHeartsNotifications);
}

void UINotificationsPanel::UpdateMailNotifications() {
    MailManager* mails = MailManager::Instance();
    if (mails && mailNotificationElement) mailNotificationElement->SetActive(mails->GetNext());
}

void UINotificationsPanel::UpdateHeartsNotifications(int count) {
    if (heartsNotificationElement) heartsNotificationElement->UpdateElement(count);
}
