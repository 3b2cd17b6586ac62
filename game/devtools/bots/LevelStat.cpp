#include "game/devtools/bots/LevelStat.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelStat::CollectProgress) {
    type.Fields<&LevelStat::CollectProgress::id, &LevelStat::CollectProgress::need,
                &LevelStat::CollectProgress::collected>();
}
DESCRIBE(LevelStat::LevelProgress) {
    type.Fields<&LevelStat::LevelProgress::moves, &LevelStat::LevelProgress::movesLimit,
                &LevelStat::LevelProgress::collectData>();
}
DESCRIBE(LevelStat::LevelData) {
    type.Fields<&LevelStat::LevelData::level, &LevelStat::LevelData::progress>();
}
DESCRIBE(LevelStat) { type.Base<Component>(); }

template <class Record>
static Json RecordToJson(const Record& record) { return Json::Parse(ToJson(record)); }
template <class Record>
static Record RecordFromJson(const Json& json) {
    Record record;
    Reading reading;
    ReadFields(*FindType(typeid(Record)), &record, json, reading);
    return record;
}

Json LevelStat::CollectProgress::SerializeToJson(const CollectProgress& goal) { return RecordToJson(goal); }
LevelStat::CollectProgress LevelStat::CollectProgress::DeserializeFromJson(const Json& json) { return RecordFromJson<CollectProgress>(json); }
Json LevelStat::LevelProgress::SerializeToJson(const LevelProgress& game) { return RecordToJson(game); }
LevelStat::LevelProgress LevelStat::LevelProgress::DeserializeFromJson(const Json& json) { return RecordFromJson<LevelProgress>(json); }
Json LevelStat::LevelData::SerializeToJson(const LevelData& level) { return RecordToJson(level); }
LevelStat::LevelData LevelStat::LevelData::DeserializeFromJson(const Json& json) { return RecordFromJson<LevelData>(json); }

const std::vector<LevelStat::LevelProgress>* LevelStat::GetDataForLevel(int level) const {
    auto found = currData.find(level);
    return found == currData.end() ? nullptr : &found->second;
}
