#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

// Lamps, trees, fences, stands: a part of the map that hides nobody who acts in a scene. Once such a thing is faint, who
// was hidden stands before it, so that he keeps his colours. Houses hide whom they like.
class Scenery : public Component {
 public:
    struct Actor {
        Rect area;   // as he is seen
        Vec3 place;  // where he stands in the world
    };
    void ShowThose(const std::vector<Actor>& actors) const;   // nobody: all is as it was

    float faint = 0.25f;   // what is left of a thing that would hide somebody: one still sees that it is a lamp
};
