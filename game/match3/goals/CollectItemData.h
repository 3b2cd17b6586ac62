#pragma once

#include <string>
#include <string_view>

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

// What a cleared piece hands to the level, for the goals.
struct CollectItemData {
    int id = 0;              // of the goal
    Ref<SceneObject> item;   // the piece itself
    Vec3 bornPos;            // where its flying copy starts
    Vec3 punchDir;
    float upScale = 1;
    std::string prefabName;   // template of the flying copy
    bool simple = false;      // counts at once, without a flight

    // A piece that is done says so: true when an open goal took it. Then a copy, made from the template of that name,
    // flies there, and the piece itself may go at once.
    static bool Report(int goal, SceneObject& piece, std::string_view effect, float upScale = 1);
};
