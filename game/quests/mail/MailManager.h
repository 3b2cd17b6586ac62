#pragma once

#include <string>
#include <vector>

#include "game/core/MonoSingleton.h"

namespace Mails {
class MailInfo;
}

// Letters of the story to the player. A scene puts their names here, and the park's screen shows that some wait.
class MailManager : public MonoSingleton<MailManager> {
 public:
    std::vector<std::string> mails;   // oldest first; one may wait twice
    std::string inHand;               // opened, and its present not yet taken: a save still counts it among those that wait
    Event<> OnAddMail, OnRemoveMail;

    Mails::MailInfo* GetNext() const;   // the oldest one; those of a newer game wait for it
    void AddMail(const std::string& mail);
    void RemoveMail(const std::string& mail);
};
