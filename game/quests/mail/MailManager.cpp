#include "game/quests/mail/MailManager.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(MailManager) { type.Base<Component>(); }

void MailManager::AddMail(const std::string& mail) {
    mails.push_back(mail);
    OnAddMail();
}

void MailManager::RemoveMail(const std::string& mail) {
    auto found = std::find(mails.begin(), mails.end(), mail);
    if (found == mails.end()) return;
    mails.erase(found);
    OnRemoveMail();
}
