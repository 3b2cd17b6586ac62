#include "game/core/LevelCondition.h"

#include "engine/base/Describe.h"

DESCRIBE(ComparerType) {
    type.Value("Equal", ComparerType::Equal);
    type.Value("GreaterEqual", ComparerType::GreaterEqual);
    type.Value("LessEqual", ComparerType::LessEqual);
    type.Value("Greater", ComparerType::Greater);
    type.Value("Less", ComparerType::Less);
}
DESCRIBE(LevelCondition) {
    type.Fields<&LevelCondition::match3Type, &LevelCondition::match3TypeKey, &LevelCondition::match3Level,
                &LevelCondition::abGroup>();
}

bool LevelCondition::IsEqual(Match3Type type, std::string_view typeKey, int level) const {
    return IsReady(ComparerType::Equal, type, typeKey, level);
}

bool LevelCondition::IsReady(ComparerType comparerType, Match3Type type, std::string_view typeKey, int level) const {
    if (type != match3Type || typeKey != match3TypeKey) return false;
    switch (comparerType) {
        case ComparerType::Equal: return level == match3Level;
        case ComparerType::GreaterEqual: return level >= match3Level;
        case ComparerType::LessEqual: return level <= match3Level;
        case ComparerType::Greater: return level > match3Level;
        case ComparerType::Less: return level < match3Level;
    }
    return false;
}
