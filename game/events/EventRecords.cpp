#include "game/events/EventRecords.h"

#include "engine/base/Describe.h"

// The names of the kinds stand in saves.
DESCRIBE(EventData::SEvent) {
    type.Name("EventData+SEvent");
    type.Fields<&EventData::SEvent::id, &EventData::SEvent::currencyType, &EventData::SEvent::started,
                &EventData::SEvent::progress, &EventData::SEvent::startDate, &EventData::SEvent::endDate,
                &EventData::SEvent::viewedStartCutscene, &EventData::SEvent::viewedFinishCutscene,
                &EventData::SEvent::rewards, &EventData::SEvent::cutscenes, &EventData::SEvent::presentsToTell,
                &EventData::SEvent::level>();
}

DESCRIBE(EventData::STournamentEvent) {
    type.Name("EventData+STournamentEvent");
    type.Base<EventData::SEvent>();
    type.Fields<&EventData::STournamentEvent::ps, &EventData::STournamentEvent::tpd>();
}
DESCRIBE(EventData::STournamentEvent::STournamentPart) {
    using Part = EventData::STournamentEvent::STournamentPart;
    type.Fields<&Part::id, &Part::t, &Part::st, &Part::et, &Part::pos, &Part::s, &Part::prevScores>();
}
DESCRIBE(Tournaments::TournamentProcessData) { type.Field<&Tournaments::TournamentProcessData::id>(); }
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
    type.Field<&EventData::SInfinityEvent::levelBlocks>();
}
DESCRIBE(LevelBlock) {
    type.Fields<&LevelBlock::blockType, &LevelBlock::blockKey, &LevelBlock::stage, &LevelBlock::currentLevel,
                &LevelBlock::minLevel, &LevelBlock::maxLevel, &LevelBlock::randomGeneratedLevels>();
}

DESCRIBE(EventData::SPiggyBankEvent) {
    type.Name("EventData+SPiggyBankEvent");
    type.Base<EventData::SEvent>();
    type.Field<&EventData::SPiggyBankEvent::balance>();
}

DESCRIBE(SChestEvent) {
    type.Base<EventData::SEvent>();
    type.Field<&SChestEvent::match3Levels>();
}
DESCRIBE(ChestMatch3Data) {
    type.Fields<&ChestMatch3Data::type, &ChestMatch3Data::key, &ChestMatch3Data::rewardIndexex, &ChestMatch3Data::step,
                &ChestMatch3Data::cutsceneViewed, &ChestMatch3Data::lockChest>();
}
