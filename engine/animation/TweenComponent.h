#pragma once

#include <optional>
#include <string>

#include "engine/animation/Tween.h"
#include "engine/scene/BoundEvent.h"
#include "engine/scene/Component.h"

// A movement that a designer put on an object. Code starts it by its id: a window restarts all its "open" tweens when it
// opens. Kinds for other things (a place on the screen, the fill of an image) derive from it and make their tween.
class TweenComponent : public Component {
 public:
    std::string id;
    float delay = 0, duration = 0.3f;
    Easing easing;
    int loops = 1;                    // -1: without end
    LoopKind loopKind = LoopKind::Restart;
    bool realTime = false;
    bool playWhenEnabled = false;     // an ornament that moves by itself whenever it can be seen
    bool doNotWait = false;           // whoever waits for the object's movements does not wait for this one
    BoundEvent<> onStart, onStep, onComplete;

    Tween Restart();                  // from the start, delay included
    const Tween& Current() const { return tween; }
    bool IsPlaying() const { return tween.IsPlaying(); }
    void SetDelay(float seconds);     // of the running one, too, while it still waits
    void Complete() { tween.Complete(); }
    void Kill() { tween.Kill(); }

    void WhenEnabled() override;
    void WhenDisabled() override;

 protected:
    virtual Tween Make() = 0;         // puts the object at its first place and says where it goes

 private:
    Tween tween;
};

class MoveTween : public TweenComponent {
 public:
    std::optional<Vec3> from;         // absent: from where it is then
    Vec3 to;                          // both as the parent sees them

 protected:
    Tween Make() override;
};

class ScaleTween : public TweenComponent {
 public:
    std::optional<Vec3> from;
    Vec3 to{1, 1, 1};

 protected:
    Tween Make() override;
};

class RotateTween : public TweenComponent {
 public:
    std::optional<Vec3> from;         // degrees
    Vec3 to;                          // the shortest way there
    Vec3 by;                          // when given: turns by so much instead, also several times around

 protected:
    Tween Make() override;
};

// Of whatever has a colour on its object.
class ColorTween : public TweenComponent {
 public:
    std::optional<Color> from;
    Color to;

 protected:
    Tween Make() override;
};

class FadeTween : public TweenComponent {
 public:
    std::optional<float> from;
    float to = 1;

 protected:
    Tween Make() override;
};

// Restarts the tweens with this id on an object, and when asked on all below it. Returns the seconds until the last of
// them ends, delays included; endless ones and those that nobody waits for do not count.
enum class Where { OnObject, AndBelow };
float RestartTweens(SceneObject* object, std::string_view id, Where where = Where::OnObject);
