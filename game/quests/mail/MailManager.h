#pragma once

#include <string>
#include <vector>

#include "game/core/MonoSingleton.h"

// Letters of the story to the player. Nobody writes any yet.
class MailManager : public MonoSingleton<MailManager> {
 public:
    std::vector<std::string> mails;   // that wait for the player, oldest first
    Event<> OnAddMail, OnRemoveMail;
};
