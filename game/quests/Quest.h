#pragma once

#include <string>
#include <vector>

namespace Quests {

struct Day;

// One step of the story, from the day on which the player may take it up until it is done.
struct Quest {
    enum class State { Locked = 0, Available = 1, Building = 2, Complete = 3 };

    std::string Id;
    std::vector<std::string> QuestsOnFinish;   // that it opens when it is done
    State Status = State::Locked;
    Day* ParentDay = nullptr;   // none for the quests of events and animal areas
};

}   // namespace Quests
