#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/Match3Type.h"

namespace Match3Engine {

// When the player comes to that level of a track.
struct FUEMatch3Condition {
    Match3Type match3Type = Match3Type::Default;
    std::string match3Key;
    int level = 0;
    std::vector<std::string> stepFieldNames;
};

struct FUEMatch3Data {
    std::string name;                             // of the lesson's template
    std::vector<FUEMatch3Condition> conditions;   // the first one counts
};

}   // namespace Match3Engine

// The lessons of the park that come after a level.
class FueMatch3Storage : public Asset {
 public:
    bool disableFUE = false;
    std::vector<Match3Engine::FUEMatch3Data> fues;
};
