#pragma once

#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"

// Where the player looks in a scene.
namespace Cutscene {

// To somebody, to a thing or to a point of the map, measured from a waypoint when one is named. Until a scene is hidden the player can't move it.
class CameraNode : public ActionNode {
 public:
    float x = 0, y = 0;
    std::string pointName, CharacterToFollow, ObjectToFollow;
    bool DetachCamera = false;                     // follows nobody once it is there
    float Speed = 1;
    void Start() override;
    void Update() override;
    void Finish() override;
};

// Keeps it where it may be now, or lets it go everywhere again.
class CameraRectNode : public InstantNode {
 public:
    bool useLock = false;

 protected:
    void Do() override;
};

class CameraZoomNode : public ActionNode {
 public:
    float zoomValue = 1;                           // 2: twice as large as usual
    bool immediately = false;
    void Start() override;
    void Update() override;
};

}   // namespace Cutscene
