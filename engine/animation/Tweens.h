#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/base/Event.h"

class World;

// One movement, or a sequence of them, from its start to its end. Times count from its start, its delay included.
struct TweenRun {
    std::unique_ptr<TweenStep> step;   // none for a sequence
    struct Part {
        double start;
        std::shared_ptr<TweenRun> run;
    };
    std::vector<Part> parts;           // in the order in which they begin

    Ref<Object> owner;
    bool hasOwner = false, realTime = false, paused = false, isPart = false;
    float delay = 0, length = 0;       // the length is that of one round
    int loops = 1;
    LoopKind loopKind = LoopKind::Restart;
    Easing easing;
    Event<> onStart, onEnd;
    Event<float> onStep;

    enum class State { Waiting, Moving, Finished, Dropped } state = State::Waiting;
    double time = 0;
    int64_t startFrame = 0;

    bool HasEnded() const { return state >= State::Finished || (hasOwner && !owner); }
    bool WasInVain() const { return state == State::Dropped && !hasBegun; }   // stopped before it moved anything
    double End() const;                                // infinite when it is endless
    float Progress() const;
    void GoTo(double newTime, Callbacks callbacks);    // forward
    void Drop();
    void Release();                                    // lets go of all that its calls hold

 private:
    bool hasBegun = false;                             // stays when a round starts over: it starts from the same place
    int round = 0;

    struct Moment {
        int round;
        double within;                                 // seconds of the round
        bool isLast;
    };
    Moment At(double newTime) const;
    void Begin(Callbacks callbacks);
    void Show(Moment moment);
    void ShowBack(double newTime);                     // at any time of its own, without calls: for the way back
    void GoThroughParts(Moment moment, Callbacks callbacks);
    void ShowPartsBack(double within);
    void StartOver();
};

// All movements of the world, in the order in which they were started.
class Tweens {
 public:
    explicit Tweens(World& world);
    ~Tweens();
    void Add(std::shared_ptr<TweenRun> run);
    size_t Count() const { return runs.size(); }

 private:
    void MoveAll();
    void MakeRoom();

    World& world;
    bool isMoving = false;
    std::vector<std::shared_ptr<TweenRun>> runs;
};
