#pragma once

#include <string>
#include <string_view>

#include "game/core/LevelCondition.h"

// What the back office has to know after a restart: the level that was started last, and a number for each attempt at a
// level, from its first report until it is lost or left. A won level keeps its number.
class Match3Internal {
 public:
    LevelCondition LastLevel();
    void SetLastLevel(const LevelCondition& level);

    std::string GetInternalId(Match3Type type, std::string_view key, int level);   // made when there is none
    void ClearId(Match3Type type, std::string_view key, int level);
    static std::string GetLevelInfo(Match3Type type, std::string_view key, int level);   // "Additional.Materials.3"

 private:
    static std::string GenerateActualId(const std::string& preference);
};
