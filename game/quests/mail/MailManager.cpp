#include "game/quests/mail/MailManager.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/quests/mail/Mails.h"

DESCRIBE(MailManager) { type.Base<Component>(); }

Mails::MailInfo* MailManager::GetNext() const {
    auto* letters = ResourceManager::GetAllMails();
    for (const std::string& name : mails)
        if (auto* letter = letters ? letters->GetMail(name) : nullptr) return letter;
    return nullptr;
}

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
