#pragma once

#include <string>

#include "engine/animation/StateMachine.h"
#include "engine/graphics/Renderer.h"

class MovementController;

// Leads a character through his animations: he walks as fast as he moves, and plays what the story asks for. Who is out
// of sight is moved on once a second.
class CharacterAnimatorController : public Component {
 public:
    static constexpr NameHash FORWARD = "forward";   // the parameter that tells how fast he walks
    static constexpr const char* BLOCK_MOVE_TAG = "BlockMove";
    static constexpr const char* ANY_ANIMATION = "act";   // stands for those that he does not know, if he knows this one

    Ref<StateMachine> _animator;
    Ref<MovementController> _movementAgent;          // his own, if no other is given
    Ref<::Renderer> Renderer;                        // tells whether he is seen
    bool moveCamera = false;                         // the camera stays with him
    float cameraLerpValue = 3, forwardDampTime = 0.1f;
    int skipRateVisible = 0, skipRateInvisible = 60; // frames between two steps

    bool isSetAnimationEnd = false;                  // what was last asked for has ended
    bool isWaitEndAnimation = false;
    std::string currentAnimation;

    bool IsCanMove() const { return !_animator || !_animator->HasTag(BLOCK_MOVE_TAG); }
    // With a play count of 0 it goes on for so many seconds, else until it ends by itself.
    virtual void PlayAnimation(const std::string& name, float animTime, int playCount, bool reverse);
    virtual void SkipAnimation(const std::string& name);   // of a thing: it is at once as that animation leaves it
    void PlayBoolAnimation(const std::string& name, bool play);
    void ResetAnimation(const std::string& name);   // spare
    void ResetAnimations() { SetBoolFalse(); }
    void SetBoolFalse();
    void AnimationEnd(const std::string& name);
    void AnimationEnd();
    void AnimatorActivate(bool enable);   // spare
    void Rest();                                     // whatever he was at

    void WhenCreated() override;
    void WhenStarted() override;
    void EachFrame() override;

 private:
    const MachineParameter* Find(const std::string& name) const;
    std::string Known(const std::string& name) const;
    void GoOnWithoutAnimation();

    bool isTimed = false;
    int skipCounter = 0, plays = 0;
    float skipTimer = 0;
};

// Lets a second thing, a vehicle for instance, move as fast as the character whose it is.
class CharacterAnimatorControllerListener : public Component {
 public:
    Ref<StateMachine> animator;
    Ref<CharacterAnimatorController> parent;
    void EachFrame() override;
};
