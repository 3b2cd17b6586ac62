#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

class Sprite;

// The steps of an event that has levels of its own: notes of a song, lamps on a stair. One for each won level.
class EventSteps : public Asset {
 public:
    struct Step {
        std::optional<Vec2> place;   // in its window's picture; none: all lie evenly along a line
        float angle = 0;             // degrees
        Ref<Sprite> won;             // what a win makes of it. It shines after the level, too
        Ref<Sprite> ahead;           // before; none: as the window has it
        std::string sound;           // when it is won
        bool goesOut = false;        // a lost level takes it back
    };
    std::vector<Step> steps;

    static EventSteps* Find(const std::string& event);   // "SongFairSteps"; none when the event has no steps
    const Step& Of(int level) const;                     // from 1; behind the last the first comes again
};
