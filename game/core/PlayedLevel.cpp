#include "game/core/PlayedLevel.h"

void PlayedLevel::Choose(::Match3Type type, std::string_view key, int level, int shownInstead) {
    Match3Type = type;
    LevelKey = std::string(type == ::Match3Type::Default ? "" : key);
    CurrentLevel = level;
    CurrentOverrideLevel = shownInstead;
}
