#pragma once

#include <string>
#include <vector>

#include "engine/animation/Easing.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/story/cutscenes/nodes/InstantNode.h"

namespace CharacterSystem {
class BaseCharacter;
}

// Brings a character in a box. Its clip calls these two.
class SpawnBox : public Component {
 public:
    Event<> OnComplete;                            // the character steps out

 private:
    friend struct Description;
    void OnCompleteAnimationEvent() { OnComplete(); }
    void OnDestroyAnimationEvent();
};

// Who is in the park, where he looks, what he wears and what he does later. Directions are 0 to 7 from south by west,
// -1 for as he stands. Places are points of the map, or waypoints by name.
namespace Cutscene {

// Puts him there, also when he is in the park already. While a scene runs he waits for it.
class AddCharacterNode : public InstantNode {
 public:
    std::string characterName;
    float positionx = 0, positiony = 0, positionUp = 0;
    std::string pointName;                         // a waypoint in place of the position
    bool applyStartDirection = false, immediate = false;
    int startDirection = 0;

 protected:
    void Do() override;
};
// The same, unless somebody wears that look: Pim lives in Ivo's cap for a while.
class AddCharacterUnlessSkinNode : public AddCharacterNode {
 public:
    std::string wearerName, skinName;

 protected:
    void Do() override;
};
class AddCharacterWithBoxNode : public ActionNode {
 public:
    std::string boxName, characterName, pointName;
    int direction = 0;
    float positionx = 0, positiony = 0, positionUp = 0;
    void Start() override;
    void ForceFinish() override;

 private:
    void StepOut();
    void LeaveBox();
    Ref<SpawnBox> spawnBox;
    int listener = 0;
};
class RemoveCharacterNode : public ActionNode {
 public:
    std::string characterName;
    void Start() override;
    void ForceFinish() override;
};

class SetDirectionNode : public InstantNode {
 public:
    std::string characterName;
    int direction = 0;
    bool immediate = false;

 protected:
    void Do() override;
};

// One rides on the other, or gets off.
class SetParentCharacterNode : public ActionNode {
 public:
    enum class ParentType { Parent = 0, Unparent = 1 };
    std::string characterName, parentCharacterName;
    ParentType parentType = ParentType::Parent;
    int attachPointIndex = 0, direction = -1;
    Vec3 position;                                 // on the point, or in the world when he gets off
    bool useCurrentPosition = false;
    float speed = 0;
    Easing ease = Easing::Linear;
    void Start() override;
};

class CharacterChangeSkinNode : public InstantNode {
 public:
    std::string characterName, skinName;

 protected:
    void Do() override;
};
// Whose quest is done wears what belongs to it.
class SetSkinByQuestNode : public InstantNode {
 public:
    struct SkinQuestData {
        std::string characterName, skinName, questId;
    };
    std::vector<SkinQuestData> skinDatas;

 protected:
    void Do() override;
};

// --- what he does when nobody needs him

class IdleEnableNode : public InstantNode {
 public:
    std::string Character;
    bool enable = false;

 protected:
    void Do() override;
};
class IdleAnimationsNode : public InstantNode {
 public:
    std::string Character;
    std::vector<std::string> ToAdd, ToRemove;      // assets, and single stages

 protected:
    void Do() override;
};
// One stage of an asset, once.
class AddActionStageNode : public ActionNode {
 public:
    std::string characterName, idleObject, stage;
    bool reset = false;                            // what he is about ends
    void Start() override;

 private:
    void AddStage() const;
};

}   // namespace Cutscene
