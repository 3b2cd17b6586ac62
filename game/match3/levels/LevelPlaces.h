#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Object.h"

class SceneObject;
class Sprite;

// Where the levels are played: ten of them at one place, with its own background and an animal that watches. After the
// last place the first one comes again.
class LevelPlaces : public Asset {
 public:
    struct Place {
        std::string name;         // for who reads the file
        Ref<Sprite> background;
        Ref<SceneObject> animal;  // a template
    };
    static constexpr int kLevelsAtAPlace = 10;

    std::vector<Place> places;

    const Place* Of(int level) const;   // none without places
    static const Place* Current();      // of the level that is played or comes next
};
