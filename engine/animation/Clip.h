#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Curve.h"
#include "engine/base/Json.h"

class SceneObject;
class TypeInfo;
struct FieldInfo;

// What one track moves: a place, a colour, whether something is there, or any described field of a component.
enum class Moved { Position, Angles, Scale, Active, Tint, Alpha, Enabled, Field };

// One value over the time of a clip. Numbers flow from key to key; what cannot (a sprite, a text) changes at its keys.
struct ClipTrack {
    std::string name;                        // as the content writes it: "Body/Arm:angles"
    std::string path;                        // from the animated object; empty: that one itself
    Moved moved = Moved::Field;
    const TypeInfo* component = nullptr;     // of Enabled and Field
    const FieldInfo* field = nullptr;

    std::vector<Curve> numbers;              // x, y, z or r, g, b, a
    struct Step {
        float time;
        std::shared_ptr<void> value;
    };
    std::vector<Step> steps;                 // by time
    bool wasMissed = false;                  // somebody had nothing that it could move, and the log has it
};

// Calls an operation by its name on the components of the animated object.
struct ClipEvent {
    float time = 0;
    std::string call;
    Json with;
};

// A movement that a designer drew. Tracks begin with the path of the object that they move; all but the last line of
// this one move the animated object itself:
//   {"type": "Clip", "length": 0.5, "loop": true,
//    "tracks": {
//      "scale": [[0, 1], [0.25, [1.2, 0.8]], [0.5, 1]],
//      "alpha": {"shape": "Linear", "keys": [[0, 0], [0.1, 1]]},
//      "SpriteRenderer.sprite": [[0, "faces/open"], [0.3, "faces/shut"]],
//      "Body/Arm:angles": [[0, 0], [0.5, 30]]},
//    "events": [{"time": 0.2, "call": "PlaySound", "with": "Jump"}]}
// Short names are position, angles, scale, active, color and alpha. One number turns about z, or scales all ways. A
// path of one name alone finds its object at any depth.
class Clip : public Asset {
 public:
    float length = 0;                        // seconds; 0: up to the last key or event
    bool loop = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;

    // Those after one moment up to another; also backwards. The object may be gone after any of them.
    void CallEvents(SceneObject* object, float after, float upTo) const;

 private:
    friend struct Description;
    void WhenRead();
};

template <>
struct ValueCodec<std::vector<ClipTrack>, void> {
    static Codec Make();
};
