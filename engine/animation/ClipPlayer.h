#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPose.h"

// One clip of a player. Code may set its time and speed: time 0 and speed 0 freeze the first picture.
struct ClipState {
    Ref<Clip> clip;
    float time = 0, speed = 1;
    bool loop = false;               // as the clip has it, whenever it starts

    const std::string& Name() const { return clip->name; }
    float Length() const { return clip ? clip->length : 0; }
};

// Plays the clips of an object, one at a time. All that start one return its length in seconds, 0 when it has none of
// that name. What is asked of a hidden object plays as soon as that is shown; hiding it ends what plays.
class ClipPlayer : public Animator {
 public:
    std::vector<Ref<Clip>> clips;
    Ref<Clip> clip;                  // plays whenever the object is shown, unless something else was asked for
    float speed = 1;                 // of all of them

    float Play(std::string_view name);
    float Play(Clip* wanted, float stateSpeed = 1);   // also one that is not in the list; a negative speed plays it backwards
    float Queue(std::string_view name);          // after this round of the running clip, also when that one is a loop
    float CrossFade(std::string_view name, float seconds = 0.2f);
    void Stop();
    void Stop(std::string_view name);            // only if it is that one

    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;
    std::string_view Playing() const;            // the name of the running clip; empty when none runs
    std::vector<ClipState>& States();            // one for each clip
    ClipState* State(std::string_view name);

    void Advance(float seconds) override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    friend struct Description;
    void PlayNamed(const std::string& name) { Play(name); }
    void QueueNamed(const std::string& name) { Queue(name); }
    void CrossFadeNamed(const std::string& name) { CrossFade(name); }
    void StopAll() { Stop(); }

    size_t StateOf(Clip* wanted);
    float Start(size_t state, float stateSpeed, float fadeSeconds);
    bool GoOn(float& seconds);                   // one round at most; false when that is all for now

    std::vector<ClipState> states;
    static constexpr size_t kNone = static_cast<size_t>(-1);
    size_t running = kNone;
    std::vector<Ref<Clip>> queue;
    ClipPose pose;
    int starts = 0;
};
