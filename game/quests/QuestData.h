#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"
#include "game/core/Constants.h"
#include "game/quests/Quest.h"

// Where the player is in the story, and the quests behind him.
struct QuestData : BaseData {
    struct SQuest {
        std::string Name;
        Quests::Quest::State State = Quests::Quest::State::Locked;
    };

    std::string currentChapter = Constants::DEFAULT_CHAPTER;
    int currentDay = 1;
    std::vector<SQuest> quests;
};
