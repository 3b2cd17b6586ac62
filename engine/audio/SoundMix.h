#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

struct SoundLevel {
    std::string group;
    float volume = 1;
};

// How loud each group of sounds is at one time of the game. Groups that it does not name keep their loudness:
//   {"type": "SoundMix", "levels": [{"group": "Birds", "volume": 1}, {"group": "Rain", "volume": 0}]}
class SoundMix : public Asset {
 public:
    std::vector<SoundLevel> levels;
};
