#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

// Where the levels are played: ten of them at one place, with its own scenery and an animal that watches. After the last
// place the first one comes again.
class LevelPlaces : public Asset {
 public:
    struct Place {
        std::string name;     // for who reads the file
        std::string bundle;   // with its template "Place", see LevelPlace
    };
    static constexpr int kLevelsAtAPlace = 10;

    std::vector<Place> places;

    const Place* Of(int level) const;   // none without places
    static const Place* Current();      // of the level that is played or comes next
};
