#include "game/quests/mail/MailData.h"

#include "engine/base/Describe.h"
#include "game/quests/mail/MailManager.h"

DESCRIBE(MailData) { type.Field<&MailData::mails>(); }

void MailData::Update() {
    MailManager* inbox = MailManager::Instance();
    if (!inbox) return;
    mails = inbox->mails;
    if (!inbox->inHand.empty()) mails.insert(mails.begin(), inbox->inHand);
}

void MailData::Apply() {
    MailManager* inbox = MailManager::Instance();
    if (!inbox) return;
    inbox->mails = mails;
    inbox->inHand.clear();
    inbox->OnAddMail();   // the park may stand already, with the envelope of another one
}
