#pragma once

#include <string>
#include <vector>

#include "game/story/cutscenes/Node.h"

class AnimationObject;
namespace CharacterSystem {
class BaseCharacter;
}

// People and things play what they can; content/characters/README.md lists it.
namespace Cutscene {

// It lasts until they have played it. Where nobody has that name it is done at once.
class AnimationNode : public ActionNode {
 public:
    std::string CharacterName, Animation;
    int DirectionToLook = -1;
    int PlayCount = 1;                             // 0: for `Time` seconds; a thing that has none is at once as it leaves it
    bool PlayInReverse = false;
    float Time = 0;
    void Start() override;
    void Update() override;
    void ForceFinish() override;

 protected:
    void Begin(int playCount);

 private:
    void Skip(const AnimationObject& thing) const;

    Ref<CharacterSystem::BaseCharacter> character;
    std::vector<Ref<AnimationObject>> animationObjects;
};

// Switches one on or off that lasts, and the story goes on.
class BoolAnimationNode : public AnimationNode {
 public:
    bool IsPlayAnimation = false;
    void Start() override;
    void ForceFinish() override;

 private:
    void Switch() const;
};

// For so many seconds.
class AnimWithDirectionNode : public AnimationNode {
 public:
    void Start() override;
};

class AudioClipNode : public ActionNode {
 public:
    std::string containerName, clipName;
    void Start() override;
};

}   // namespace Cutscene
