#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/Match3Type.h"

// Where the levels are played: ten of the main story at one place, with its own scenery and an animal that watches. After
// the last place the first one comes again. Events, trainings and homes have places of their own.
class LevelPlaces : public Asset {
 public:
    struct Place {
        std::string name;     // for who reads the file
        std::string bundle;   // with its template "Place", see LevelPlace
        std::string music;    // a clip of the bundle "audio"; empty: what is usual in levels
    };
    struct Track {
        Match3Type type = Match3Type::Event;
        std::string key;      // empty: all tracks of the type
        int last = 0;         // up to this level; 0: all of them
        std::string bundle;
    };
    static constexpr int kLevelsAtAPlace = 10;

    std::vector<Place> places;
    std::vector<Track> tracks;   // the first one that fits counts; without any, a level is played where the main story has it

    std::string BundleOf(Match3Type type, std::string_view key, int level) const;   // empty without places
    // Of the level that is played or comes next.
    static std::string CurrentBundle();
    static std::string CurrentMusic();
};
