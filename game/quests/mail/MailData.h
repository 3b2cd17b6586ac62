#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"

// Letters that wait for the player, oldest first.
struct MailData : BaseData {
    std::vector<std::string> mails;

    void Update() override;
    void Apply() override;
};
