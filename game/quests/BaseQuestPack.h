#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "game/quests/Quest.h"

namespace Quests {

// Quests that belong together: those of a day of the story, or of one animal area.
struct BaseQuestPack {
    std::string Id;
    std::vector<Quest*> Quests;   // the quest system owns them

    int GetAvailableQuestsCount() const {   // those that the player can take up or has begun
        return static_cast<int>(std::count_if(Quests.begin(), Quests.end(), [](const Quest* quest) {
            return quest->Status == Quest::State::Available || quest->Status == Quest::State::Building;
        }));
    }
};

struct AnimalAreaPack : BaseQuestPack {};   // its id is the area's key

}   // namespace Quests
