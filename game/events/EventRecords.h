#pragma once

#include <string>
#include <vector>

#include "game/events/ChestMatch3Data.h"
#include "game/events/EventData.h"
#include "game/events/LevelBlock.h"
#include "game/events/TournamentRecord.h"

// What those live events remember that need more than the common record.
struct EventData::STournamentEvent : EventData::SEvent {
    struct STournamentPart {
        std::string id;
        Tournaments::TournamentType t = Tournaments::TournamentType::day;
        Tournaments::TournamentStatus st = Tournaments::TournamentStatus::active;
        int et = 0;          // end time
        int pos = 0;         // place among the players
        int s = 0;           // score
        int prevScores = 0;  // what of it the server knows
    };
    std::vector<STournamentPart> ps;
    std::vector<Tournaments::TournamentProcessData> tpd;
};

struct EventData::SInfinityEvent : EventData::SEvent {
    std::vector<LevelBlock> levelBlocks;
};

struct EventData::SPiggyBankEvent : EventData::SEvent {
    int balance = 0;
};

struct SChestEvent : EventData::SEvent {
    std::vector<ChestMatch3Data> match3Levels;
};
