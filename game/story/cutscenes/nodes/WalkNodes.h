#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "game/story/cutscenes/Node.h"

class MovementController;
namespace CharacterSystem {
class BaseCharacter;
}

// People walk, to points of the map or to waypoints by their names. Who names nobody means whoever the stage belongs to.
namespace Cutscene {

Vec3 PlaceOf(const std::string& pointName, Vec3 otherwise);   // a waypoint's, when one is named; an error without such a one

// It lasts until he has arrived. A skipped walk leaves him where he is.
class WalkNode : public ActionNode {
 public:
    std::string CharacterName;
    int DirectionToLookAfter = -1;
    float Speed = 1.5f;
    void Update() override;
    void Finish() override;
    void ForceFinish() override;

 protected:
    MovementController* Take(CharacterSystem::BaseCharacter* character);   // none: the node is done
    MovementController* Walker() { return Take(Find()); }
    CharacterSystem::BaseCharacter* Find() const;
    Ref<MovementController> _characterMoveController;

 private:
    void Halt();
};

// Who is not in the park stands there at once.
class GoToNode : public WalkNode {
 public:
    float x = 0, y = 0;
    void Start() override;
};
class GoToPointNode : public GoToNode {};
class GoToNamedPointNode : public WalkNode {
 public:
    std::string pointName;
    void Start() override;
};
class GoToRandomPointNode : public WalkNode {
 public:
    std::vector<Vec3> points;
    std::vector<int> directions;                   // of the points; those that are missing: as above
    void Start() override;
};
class GoToRandomNamedPointNode : public WalkNode { // never where he is already
 public:
    std::vector<std::string> points;
    std::vector<int> directions;
    void Start() override;
};

// Several at a time; the story goes on when all are there.
class GoToCharactersNode : public ActionNode {
 public:
    struct GoToCharacterData {
        std::string CharacterName;
        int DirectionToLookAfter = 0;
        float x = 0, y = 0, Speed = 0;
    };
    std::vector<GoToCharacterData> characterDatas;
    void Start() override;
    void Update() override;

 private:
    std::vector<Ref<CharacterSystem::BaseCharacter>> _characters;
};

// He leaves the park. The story does not wait, and does not know him any more.
class GoToAndDeleteNode : public ActionNode {
 public:
    std::string CharacterName, pointName;
    float x = 0, y = 0, Speed = 1.5f;
    void Start() override;
    void ForceFinish() override;

 private:
    std::string characterName;
    Ref<CharacterSystem::BaseCharacter> leaving;
};

class StopNode : public ActionNode {
 public:
    std::string CharacterName;
    int DirectionToLookAfter = -1;
    bool Immediate = false;
    void Start() override;
};

}   // namespace Cutscene
