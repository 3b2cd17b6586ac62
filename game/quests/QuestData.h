#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"
#include "game/quests/Quest.h"

// Where the player is in the story, and the quests behind him.
struct QuestData : BaseData {
    struct SQuest {
        std::string Name;
        Quests::Quest::State State = Quests::Quest::State::Locked;
        bool Paid = false;   // begun and paid for, but not finished: it is free when it is begun again
        int EndTime = 0;     // of the work on its house, which goes on while the game is away; 0: it has not begun
    };

    QuestData();   // in the first chapter

    std::string currentChapter;
    int currentDay = 1;
    std::vector<SQuest> quests;

    void Update() override;
    void Apply() override;
};
