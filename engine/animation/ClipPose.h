#pragma once

#include <vector>

#include "engine/animation/Clip.h"
#include "engine/scene/Component.h"

class Animated;
class Tintable;

// A clip laid over an object and what hangs below it: at any moment it puts all of them where the clip has them.
class ClipPose {
 public:
    // Finds what the clip moves. With a fade it flows there from how things stand now.
    void Lay(Clip* newClip, SceneObject* object, float fadeSeconds = 0);
    void Clear() { Lay(nullptr, nullptr); }
    void Show(float time);
    void Advance(float seconds) { fadePassed += seconds; }   // of the fade

 private:
    struct Target {
        Ref<SceneObject> object;
        Ref<Component> component;
        void* field = nullptr;         // inside the component
        Animated* listener = nullptr;  // the same component, when it wants to hear of changes
        Tintable* tintable = nullptr;
        size_t step = 0;               // the last one shown, counted from 1
        float from[4] = {};            // where the fade begins
    };
    bool Find(const ClipTrack& track, SceneObject& root, Target& target) const;
    static void Read(const ClipTrack& track, const Target& target, float* numbers);
    static void Write(const ClipTrack& track, const Target& target, const float* numbers);
    static void ShowStep(const ClipTrack& track, Target& target, float time);

    Ref<Clip> clip;
    std::vector<Target> targets;       // one for each track
    float fadeSeconds = 0, fadePassed = 0;
    int timesLaid = 0;
};
