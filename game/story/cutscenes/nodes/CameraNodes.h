#pragma once

#include <string>

#include "engine/base/Math.h"
#include "game/story/cutscenes/nodes/InstantNode.h"

// Where the player looks in a scene.
namespace Cutscene {

// To somebody, to a thing or to a point of the map, measured from a waypoint when one is named. Until a scene is hidden the
// player can't move it. With a nearness it is a shot: the point is the middle of those who act, and words leave it free.
class CameraNode : public ActionNode {
 public:
    float x = 0, y = 0;
    float nearness = 0;                            // 2: twice as large as usual
    bool immediately = false;                      // such a shot is there at once
    std::string pointName, CharacterToFollow, ObjectToFollow;
    bool DetachCamera = false;                     // follows nobody once it is there
    float Speed = 1;
    void Start() override;
    void Update() override;
    void Finish() override;
    void ForceFinish() override;

 private:
    Vec2 Point() const;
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
