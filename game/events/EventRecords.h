#pragma once

#include <string>
#include <vector>

#include "game/events/ChestMatch3Data.h"
#include "game/events/EventData.h"
#include "game/events/LevelBlock.h"
#include "game/events/tournaments/TournamentEventItem.h"
#include "game/events/tournaments/TournamentPart.h"

// What those live events remember that need more than the common record.
struct EventData::STournamentEvent : EventData::SEvent {
    struct STournamentPart {
        std::string id;
        TournamentEventItem::TournamentType t = TournamentEventItem::TournamentType::day;
        TournamentEventItem::TournamentStatus st = TournamentEventItem::TournamentStatus::active;
        int et = 0;          // end time
        int pos = 0;         // place among the players
        int s = 0;           // score
        int prevScores = 0;  // what of it the server knows
    };
    std::vector<STournamentPart> ps;
    std::vector<TournamentPart::TournamentProcessData> tpd;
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
