#pragma once

#include <optional>

#include "engine/graphics/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "game/park/location/BaseInputController.h"
#include "game/park/location/CameraFilm.h"

// The camera over the park. One finger pulls the park along, two make it larger and smaller; the story moves the camera
// to places and lets it follow people. It always glides: there is a place and a size that it is heading for. `size` is
// half of the height that it shows, in world units.
class CameraController : public Component {
 public:
    static constexpr Rect m_CameraUnlockRect{-1073741824.f, -1073741824.f, 2147483648.f, 2147483648.f};

    static CameraController* Instance() { return _instance.Get(); }

    // --- how fast it goes: the part of the way that it makes in a second, at first
    float speed = 5;                    // how far it is sent for a finger's way
    float swipeLerp = 10;               // once the finger has left
    float dragLerpValue = 5;            // while it pulls
    float defaultLerpValue = 5;         // when somebody else sends it
    float zoomLerpValue = 3;
    float zoomSpeed = 0.5f;             // for a frame of the wheel

    // --- how near it comes, at rest and while two fingers hold it
    float initialOrthographicSize = 8, defaultOrthographicSize = 8;
    float minOrthographicSize = 5, maxOrthographicSize = 11;
    float minOrthographicSizeTouch = 4, maxOrthographicSizeTouch = 12;
    float reduceMaxOrthographicSizeOnSD = 0.8f;

    // --- what of the world it shows
    Rect cameraVisibleRect = m_CameraUnlockRect;
    float maxToleranceForCameraMovement = 1;   // so far beyond can a finger pull it
    float epsilon = 0.01f;

    Ref<BaseInputController> inputController;
    Ref<Camera> MainCamera;
    bool IsFreezed = false;             // the player's fingers do not count
    bool IsMovingToTarget = false, IsZooming = false;

    void MoveCameraToPosition(Vec2 position) { MoveCameraToPosition(position, defaultLerpValue); }
    void MoveCameraToPosition(Vec2 position, float lerpValue);
    void MoveCameraByTargetPosition(Vec3 position, float lerpValue);   // so that this place is in the middle
    void SetTargetTransform(SceneObject* target, float lerpValue);     // follows it from now on
    void ResetTargetTransform();
    void ResetSpeed() { _lerpValue = defaultLerpValue; }
    float KeepAcross(float x) const;                                   // nearest to it, without a look beside the map
    void ZoomCamera(float value);                                      // 2: twice as large as by default
    void ZoomCameraImmediately(float value);

    // --- a scene: neither the edge of the map nor the nearest size hold, and nobody else moves it until the end
    enum class Cut { Travels, AtOnce };
    void Film(CameraShot shot, Cut cut);
    void EndFilm();
    void LeaveRoomForWords(bool leave) { _film.LeaveRoomForWords(leave); }

    Vec2 GetPosition() const { return _targetPosition; }
    float GetDistanceToTargetPosition() const;
    bool GetPointOnCameraPlane(Vec3 targetPosition, Vec2& cameraPosition) const;
    bool CheckUIRaycast(Vec2 screenPoint) const;

    void Enable() { Show(true); }
    void Disable() { Show(false); }   // with what it carries: the park's snow does not fall on a level
    void LockCameraLimits();
    void UnlockCameraLimits();
    void LockCameraRect(bool value) { value ? LockCameraLimits() : UnlockCameraLimits(); }

    void WhenCreated() override;
    void EachPhysicsStep() override;
    void EachFrameLate() override;
    void WhenDestroyed() override;

 private:
    using Finger = Input::Finger;
    void Show(bool isShown);
    void FollowScreen();
    void RecalculateCameraRectLimits();
    void ClampTargetPosition();
    float ClampCameraOrtographicZoom(float size) const;
    float LargestSize(float size) const { return isSD ? size * reduceMaxOrthographicSizeOnSD : size; }

    void ReadInput();
    void LetGo();
    void SingleTouch(const Finger& finger, int lastFinger);
    void DragCamera(Vec2 screenPoint);
    void PinchCamera(const Finger& first, const Finger& second);
    void ZoomSmoothly(float seconds);
    void MoveSmoothly(float seconds);
    CameraView Seen() const { return {object->Position(), MainCamera->size}; }
    void ShowFilm(float seconds);
    void TakeBack() {
        if (!_film.IsFilming()) _film.Stop();
    }

    static inline WorldValue<Ref<CameraController>> _instance;

    Vec2 _targetPosition;
    float _lerpValue = 0, _targetOrthograpicSize = 0, _ascpectRatio = 1;
    Vec3 _targetForward{0, 0, 1};
    float _cameraPlaneDepth = 0;
    Rect _currentCameraRectLimits;      // for its middle, at its present size
    std::optional<Rect> m_CameraLockLimits;   // what it will show again; while the limits are unlocked

    bool _drag = false, _touchIsForUI = false;
    Vec2 _initialCameraPosition;
    Vec3 _initialTouchWorldPosition;
    bool _zoomingByTouch = false;
    float _initialOrthograpicSize = 0, _initialTouchDistance = 0;
    static constexpr int kNoFinger = -1, kMouse = -2;
    int _lastFingerId = kNoFinger;      // of the last frame, when it was alone
    int touchTime = 0;                  // frames for which there was one finger alone

    CameraFilm _film;
    bool _followTransform = false;
    Ref<SceneObject> _targetTransform;
    bool isSD = false;
};
