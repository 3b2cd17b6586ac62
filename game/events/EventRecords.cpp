#include "game/events/EventRecords.h"

#include "engine/base/Describe.h"

// The names of the kinds stand in saves.
DESCRIBE(EventData::SEvent) {
    type.Name("EventData+SEvent");
    type.Field("id", &EventData::SEvent::id);
    type.Field("currencyType", &EventData::SEvent::currencyType);
    type.Field("started", &EventData::SEvent::started);
    type.Field("progress", &EventData::SEvent::progress);
    type.Field("startDate", &EventData::SEvent::startDate);
    type.Field("endDate", &EventData::SEvent::endDate);
    type.Field("viewedStartCutscene", &EventData::SEvent::viewedStartCutscene);
    type.Field("viewedFinishCutscene", &EventData::SEvent::viewedFinishCutscene);
    type.Field("rewards", &EventData::SEvent::rewards);
    type.Field("cutscenes", &EventData::SEvent::cutscenes);
}

DESCRIBE(EventData::STournamentEvent) {
    type.Name("EventData+STournamentEvent");
    type.Base<EventData::SEvent>();
    type.Field("ps", &EventData::STournamentEvent::ps);
    type.Field("tpd", &EventData::STournamentEvent::tpd);
}
DESCRIBE(EventData::STournamentEvent::STournamentPart) {
    using Part = EventData::STournamentEvent::STournamentPart;
    type.Field("id", &Part::id);
    type.Field("t", &Part::t);
    type.Field("st", &Part::st);
    type.Field("et", &Part::et);
    type.Field("pos", &Part::pos);
    type.Field("s", &Part::s);
    type.Field("prevScores", &Part::prevScores);
}
DESCRIBE(Tournaments::TournamentProcessData) { type.Field("id", &Tournaments::TournamentProcessData::id); }
DESCRIBE(Tournaments::TournamentType) {
    type.Value("day", Tournaments::TournamentType::day);
    type.Value("week", Tournaments::TournamentType::week);
    type.Value("month", Tournaments::TournamentType::month);
}
DESCRIBE(Tournaments::TournamentStatus) {
    type.Value("active", Tournaments::TournamentStatus::active);
    type.Value("end", Tournaments::TournamentStatus::end);
    type.Value("taken", Tournaments::TournamentStatus::taken);
}

DESCRIBE(EventData::SInfinityEvent) {
    type.Name("EventData+SInfinityEvent");
    type.Base<EventData::SEvent>();
    type.Field("levelBlocks", &EventData::SInfinityEvent::levelBlocks);
}
DESCRIBE(LevelBlock) {
    type.Field("blockType", &LevelBlock::blockType);
    type.Field("blockKey", &LevelBlock::blockKey);
    type.Field("stage", &LevelBlock::stage);
    type.Field("currentLevel", &LevelBlock::currentLevel);
    type.Field("minLevel", &LevelBlock::minLevel);
    type.Field("maxLevel", &LevelBlock::maxLevel);
    type.Field("randomGeneratedLevels", &LevelBlock::randomGeneratedLevels);
}

DESCRIBE(EventData::SPiggyBankEvent) {
    type.Name("EventData+SPiggyBankEvent");
    type.Base<EventData::SEvent>();
    type.Field("balance", &EventData::SPiggyBankEvent::balance);
}

DESCRIBE(SChestEvent) {
    type.Base<EventData::SEvent>();
    type.Field("match3Levels", &SChestEvent::match3Levels);
}
DESCRIBE(ChestMatch3Data) {
    type.Field("type", &ChestMatch3Data::type);
    type.Field("key", &ChestMatch3Data::key);
    type.Field("rewardIndexex", &ChestMatch3Data::rewardIndexex);
    type.Field("step", &ChestMatch3Data::step);
    type.Field("cutsceneViewed", &ChestMatch3Data::cutsceneViewed);
    type.Field("lockChest", &ChestMatch3Data::lockChest);
}
