#include "game/story/cutscenes/nodes/CameraNodes.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/park/location/CameraController.h"
#include "game/story/cutscenes/nodes/WalkNodes.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/ParkCast.h"

using namespace Cutscene;

DESCRIBE(CameraNode) {
    type.Base<ActionNode>();
    type.Fields<&CameraNode::x, &CameraNode::y, &CameraNode::nearness, &CameraNode::immediately, &CameraNode::pointName,
                &CameraNode::CharacterToFollow, &CameraNode::ObjectToFollow, &CameraNode::DetachCamera,
                &CameraNode::Speed>();
}
DESCRIBE(CameraRectNode) {
    type.Base<ActionNode>();
    type.Field<&CameraRectNode::useLock>();
}
DESCRIBE(CameraZoomNode) {
    type.Base<ActionNode>();
    type.Fields<&CameraZoomNode::zoomValue, &CameraZoomNode::immediately>();
}

Vec2 CameraNode::Point() const {
    const Vec3 place = PlaceOf(pointName, {});
    return {place.x + x, place.y + place.z + y};
}

// Without a camera (in a check, or in a level) there is nothing to wait for.
void CameraNode::Start() {
    ActionNode::Start();
    CameraController* camera = CameraController::Instance();
    if (!camera) return Finish();
    camera->IsFreezed = true;
    if (nearness > 0) {
        camera->Film({Point(), nearness}, immediately ? CameraController::Cut::AtOnce : CameraController::Cut::Travels);
        if (immediately) Finish();
        return;
    }
    const float speed = camera->defaultLerpValue * Speed;
    if (!CharacterToFollow.empty()) {
        auto* character = ParkCast::FindCharacter(CharacterToFollow, true);
        if (character) camera->SetTargetTransform(character->object, speed);
    } else if (!ObjectToFollow.empty()) {
        if (SceneObject* thing = World::Current().FindObject(ObjectToFollow)) camera->SetTargetTransform(thing, speed);
    } else {
        const Vec2 point = Point();
        camera->MoveCameraByTargetPosition({pointName.empty() ? x : camera->KeepAcross(point.x), point.y}, speed);
    }
}
void CameraNode::Update() {
    CameraController* camera = CameraController::Instance();
    if (!camera || !camera->IsMovingToTarget) Finish();
}
void CameraNode::Finish() {
    ActionNode::Finish();
    CameraController* camera = CameraController::Instance();
    if (!camera) return;
    if (DetachCamera) camera->ResetTargetTransform();
    camera->IsFreezed = false;
    camera->ResetSpeed();
}

// Who skips sees the last shot of what he skipped.
void CameraNode::ForceFinish() {
    ActionNode::ForceFinish();
    CameraController* camera = nearness > 0 ? CameraController::Instance() : nullptr;
    if (camera) camera->Film({Point(), nearness}, CameraController::Cut::AtOnce);
}

void CameraRectNode::Do() {
    if (CameraController* camera = CameraController::Instance()) camera->LockCameraRect(useLock);
}

void CameraZoomNode::Start() {
    ActionNode::Start();
    CameraController* camera = CameraController::Instance();
    if (!camera) return Finish();
    if (!immediately) return camera->ZoomCamera(zoomValue);
    camera->ZoomCameraImmediately(zoomValue);
    Finish();
}
void CameraZoomNode::Update() {
    CameraController* camera = CameraController::Instance();
    if (!camera || !camera->IsZooming) Finish();
}
