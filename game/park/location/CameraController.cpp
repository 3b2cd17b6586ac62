/*
 * Steers the camera by goals: callers, a dragging finger and the wheel set a target place and
 * size, and EachFrameLate brings the camera part of the way there. A scene that is being filmed
 * takes the whole frame for itself; otherwise input is read first, then the size, a followed
 * object and the place are dealt with in turn. The limits for the camera's middle come from the
 * visible rectangle, the camera's size and the screen's shape, so they have to be computed anew
 * when one of these changes.
 */
#include "game/park/location/CameraController.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/UICanvases.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(CameraController) {
    type.Base<Component>();
    type.Fields<&CameraController::speed, &CameraController::swipeLerp, &CameraController::dragLerpValue,
                &CameraController::defaultLerpValue, &CameraController::zoomLerpValue, &CameraController::zoomSpeed,
                &CameraController::initialOrthographicSize, &CameraController::defaultOrthographicSize,
                &CameraController::minOrthographicSize, &CameraController::maxOrthographicSize,
                &CameraController::minOrthographicSizeTouch, &CameraController::maxOrthographicSizeTouch,
                &CameraController::reduceMaxOrthographicSizeOnSD, &CameraController::cameraVisibleRect,
                &CameraController::maxToleranceForCameraMovement, &CameraController::epsilon,
                &CameraController::inputController>();
}

void CameraController::WhenCreated() {
    _instance = this;
    MainCamera = object->GetOrAdd<Camera>();
    const Vec3 place = object->LocalPosition();
    // Has to come before the depth is read below, since GetPointOnCameraPlane measures from the
    // plane in which the camera ends up.
    object->SetLocalPosition({place.x, place.y, 0});
    _targetPosition = object->Position();
    _targetForward = object->Rotation() * Vec3{0, 0, 1};
    _cameraPlaneDepth = object->Position().z;
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    // Set before the first clamp, because LargestSize reads it. On SD the default limit of 11
    // becomes 11 * 0.8 = 8.8.
    isSD = bundles && bundles->GetAssetBundleVariant() == AssetBundlesLoader::AssetBundlesVariant::GraphicsSD;
    _targetOrthograpicSize = MainCamera->size = ClampCameraOrtographicZoom(initialOrthographicSize);
    _lerpValue = defaultLerpValue;
    FollowScreen();
    World::Current().Part<Screen>().onResized.Add(this, &CameraController::FollowScreen);
}
void CameraController::Show(bool isShown) {
    // Only the camera component and the children are switched, not the object itself. ReadInput
    // looks at the component and lets go of any touch while it is off.
    MainCamera->SetEnabled(isShown);
    for (SceneObject* carried : object->Children()) carried->SetActive(isShown);
}

void CameraController::WhenDestroyed() {
    // Another controller may have become the instance since, and that one must stay.
    if (_instance.Get() == this) _instance.Get() = nullptr;
}

// --- limits

// A phone is turned, a window is pulled larger.
void CameraController::FollowScreen() {
    const Vec2 screen = World::Current().Part<Screen>().Size();
    // The ratio feeds the limits and the limits feed the clamp, so the order of these three steps
    // matters.
    _ascpectRatio = screen.x / screen.y;
    RecalculateCameraRectLimits();
    ClampTargetPosition();
}

// When the camera sees more than there is to show, it may move between its two edges.
static void Limit(float& start, float& length, float half) {
    start += half;
    length -= 2 * half;
    // A map from -10 to 10 with half a view of 4 gives -6 to 6. With half a view of 15 it gives
    // start 5 and length -10, which is turned round into -5 to 5.
    if (length < 0) start += length, length = -length;
}

void CameraController::RecalculateCameraRectLimits() {
    Rect limits = cameraVisibleRect;
    Limit(limits.x, limits.width, MainCamera->size * _ascpectRatio);
    Limit(limits.y, limits.height, MainCamera->size);
    _currentCameraRectLimits = limits;
}

void CameraController::ClampTargetPosition() {
    const Rect& limits = _currentCameraRectLimits;
    // A dragging finger may pull the target a little beyond the limits. Once _drag is off, the
    // next clamp brings it back inside.
    const float more = _drag ? maxToleranceForCameraMovement : 0;
    _targetPosition = {std::clamp(_targetPosition.x, limits.x - more, limits.Right() + more),
                       std::clamp(_targetPosition.y, limits.y - more, limits.Top() + more)};
}

float CameraController::ClampCameraOrtographicZoom(float size) const {
    // The inner max keeps the upper bound from falling below the lower one when the SD factor
    // shrinks it; std::clamp is undefined for such a pair.
    return std::clamp(size, minOrthographicSize, std::max(minOrthographicSize, LargestSize(maxOrthographicSize)));
}

void CameraController::LockCameraLimits() {
    // Does nothing to the rectangle unless it was unlocked before, so locking twice is harmless.
    if (m_CameraLockLimits) cameraVisibleRect = *std::exchange(m_CameraLockLimits, std::nullopt);
    RecalculateCameraRectLimits();
}

void CameraController::UnlockCameraLimits() {
    // A second unlock must not save the huge rectangle over the real one, or the map's edges would
    // be lost.
    if (!m_CameraLockLimits) m_CameraLockLimits = std::exchange(cameraVisibleRect, m_CameraUnlockRect);
    RecalculateCameraRectLimits();
}

// --- where others send it

void CameraController::MoveCameraToPosition(Vec2 position, float lerpValue) {
    // Ends the glide back from a scene, but not a scene still being filmed. A target set during
    // filming is replaced by EndFilm.
    TakeBack();
    _targetPosition = position;
    _lerpValue = lerpValue;
    ClampTargetPosition();
}

void CameraController::MoveCameraByTargetPosition(Vec3 position, float lerpValue) {
    Vec2 place;
    if (!GetPointOnCameraPlane(position, place)) return Log::Error("Wrong targetPosition");
    // Without this the followed object would overwrite the new target in the next frame. It comes
    // after the check, so a place that cannot be reached leaves the following as it was.
    ResetTargetTransform();
    MoveCameraToPosition(place, lerpValue);
}

void CameraController::SetTargetTransform(SceneObject* target, float lerpValue) {
    TakeBack();
    _lerpValue = lerpValue;
    _followTransform = true;
    _targetTransform = target;
}

void CameraController::ResetTargetTransform() {
    _followTransform = false;
    _targetTransform = nullptr;
}

float CameraController::KeepAcross(float x) const {
    // Uses the real map even while the limits are unlocked, and the size the camera is heading for
    // instead of the present one.
    Rect map = m_CameraLockLimits.value_or(cameraVisibleRect);
    Limit(map.x, map.width, _targetOrthograpicSize * _ascpectRatio);
    return std::clamp(x, map.x, map.Right());
}

void CameraController::ZoomCamera(float value) {
    TakeBack();
    _zoomingByTouch = false;
    // By default a value of 2 gives 8 / 2 = 4, which the clamp raises to 5.
    _targetOrthograpicSize = ClampCameraOrtographicZoom(defaultOrthographicSize / value);
}

void CameraController::ZoomCameraImmediately(float value) {
    ZoomCamera(value);
    MainCamera->size = _targetOrthograpicSize;
    RecalculateCameraRectLimits();
}

float CameraController::GetDistanceToTargetPosition() const { return Distance(Vec2(object->Position()), _targetPosition); }

// Against the camera's view, until the plane in which it moves.
bool CameraController::GetPointOnCameraPlane(Vec3 targetPosition, Vec2& cameraPosition) const {
    // With the plane at depth 0, forward (0, 0.6, 0.8) and a target at (3, 4, 10), the way is 12.5
    // and the camera belongs at (3, -3.5). A forward z of 0 makes this quotient useless, and the
    // next line rejects it.
    const float way = (targetPosition.z - _cameraPlaneDepth) / _targetForward.z;
    const bool meets = _targetForward.z != 0 && way >= 0;
    cameraPosition = meets ? Vec2(targetPosition - _targetForward * way) : Vec2();
    return meets;
}

bool CameraController::CheckUIRaycast(Vec2 screenPoint) const { return World::Current().Part<UICanvases>().IsOverUI(screenPoint); }

// --- scenes

void CameraController::Film(CameraShot shot, Cut cut) {
    // Ends a drag or pinch first, since ReadInput is not called while a scene is filmed.
    LetGo();
    _film.Show(shot, Seen());
    if (cut == Cut::AtOnce) _film.Arrive();
}

// What was seen last stays in the middle, as far as the map reaches.
void CameraController::EndFilm() {
    if (!_film.IsFilming()) return;
    _targetOrthograpicSize = ClampCameraOrtographicZoom(defaultOrthographicSize);
    Rect limits = cameraVisibleRect;
    Limit(limits.x, limits.width, _targetOrthograpicSize * _ascpectRatio);
    Limit(limits.y, limits.height, _targetOrthograpicSize);
    const Vec2 point = _film.Shot().point;
    // Clamped for the size at which the camera will rest, not for the scene's size. The film gets
    // the same goal, so ordinary gliding has nothing left to do when the film hands over.
    _targetPosition = {std::clamp(point.x, limits.x, limits.Right()), std::clamp(point.y, limits.y, limits.Top())};
    _film.End(Seen(), {_targetPosition, _targetOrthograpicSize});
}

void CameraController::ShowFilm(float seconds) {
    const CameraView view = _film.Step(seconds, _ascpectRatio, defaultOrthographicSize);
    MainCamera->size = view.size;
    object->SetPosition({view.middle.x, view.middle.y, object->Position().z});
    IsMovingToTarget = IsZooming = _film.IsMoving();
    // The film sets the size directly, so the limits are brought up to date here.
    RecalculateCameraRectLimits();
}

// --- the player's fingers

void CameraController::ReadInput() {
    const Input& input = World::Current().Part<Input>();
    const auto& touches = input.Touches();
    // Forgotten in every frame and set again only by SingleTouch. A frame without a lone finger
    // therefore makes the next one count as new.
    const int last = std::exchange(_lastFingerId, kNoFinger);
    if (IsFreezed || !MainCamera->IsEnabled()) return LetGo();
    // The mouse stands in for a finger only when there are no touches.
    if (touches.empty() && input.IsHeld()) {
        SingleTouch({kMouse, input.WasPressed() ? TouchPhase::Began : TouchPhase::Moved, input.Position(), {}}, last);
    } else if (touches.size() == 1) {
        ++touchTime;
        SingleTouch(touches[0], last);
    } else if (touches.size() == 2 && touchTime == 0) {
        // When a second finger joins a drag, touchTime is not 0, so that frame goes to the branch
        // below, which ends the drag and resets the count. The pinch starts one frame later.
        PinchCamera(touches[0], touches[1]);
    } else {
        touchTime = 0;
        LetGo();
    }
    // The sum may leave the allowed range here; ZoomSmoothly clamps it before moving towards it.
    if (inputController && inputController->ZoomIn != inputController->ZoomOut && !CheckUIRaycast(input.Position()))
        _targetOrthograpicSize += inputController->ZoomOut ? zoomSpeed : -zoomSpeed;
}

// After two fingers the size springs back to where it may rest, however long they held it.
void CameraController::LetGo() {
    _drag = false;
    // This runs in every idle frame, so the size is corrected only once after a pinch: from 12
    // back to 11, by default.
    if (!std::exchange(_zoomingByTouch, false)) return;
    _targetOrthograpicSize = ClampCameraOrtographicZoom(_targetOrthograpicSize);
    RecalculateCameraRectLimits();
}

// A finger that went down on a button stays the button's, wherever it goes.
void CameraController::SingleTouch(const Finger& finger, int lastFinger) {
    if (finger.id != lastFinger || finger.phase == TouchPhase::Began) {
        LetGo();
        _touchIsForUI = CheckUIRaycast(finger.position);
    }
    _lastFingerId = finger.id;
    if (finger.phase != TouchPhase::Ended && finger.phase != TouchPhase::Cancelled) DragCamera(finger.position);
}

void CameraController::DragCamera(Vec2 screenPoint) {
    if (_touchIsForUI) return;
    const Vec3 touched = MainCamera->ToWorld(screenPoint);
    // The first frame only notes where finger and camera are; later frames measure from there.
    if (!_drag) {
        _drag = true;
        _initialTouchWorldPosition = touched;
        _initialCameraPosition = object->Position();
        return;
    }
    // The touched place is taken through the moving camera, so it shifts as the camera follows.
    // With a speed of 5, a pull of 1 unit first sends the target 5 units the other way, and both
    // come to rest after 5/6 of a unit.
    _targetPosition = _initialCameraPosition - Vec2(touched - _initialTouchWorldPosition) * speed;
    // Takes effect after the finger has left; during the drag MoveSmoothly uses dragLerpValue.
    _lerpValue = swipeLerp;
    ClampTargetPosition();
}

void CameraController::PinchCamera(const Finger& first, const Finger& second) {
    _drag = false;
    const float distance = Distance(first.position, second.position);
    if (!_zoomingByTouch) {
        // Asked only at the start, and only two fingers that are both on the UI are refused.
        if (CheckUIRaycast(first.position) && CheckUIRaycast(second.position)) return;
        _zoomingByTouch = true;
        _initialOrthograpicSize = MainCamera->size;
        _initialTouchDistance = distance;
    }
    // Fingers going from 100 to 125 apart give 0.8, so a size of 8 becomes 6.4. The check for zero
    // avoids a division by it.
    const float factor = _initialTouchDistance > 0 && distance > 0 ? _initialTouchDistance / distance : 1;
    _targetOrthograpicSize = std::clamp(factor * _initialOrthograpicSize, minOrthographicSizeTouch, LargestSize(maxOrthographicSizeTouch));
    // Moved here because EachFrameLate skips ZoomSmoothly during a pinch. The limits are left
    // alone until LetGo computes them anew.
    MainCamera->size = Lerp(MainCamera->size, _targetOrthograpicSize, zoomLerpValue * World::Current().clock.unscaledFrameSeconds);
}

// --- the frame

void CameraController::EachPhysicsStep() {
    if (!IsFreezed) ClampTargetPosition();
}

void CameraController::EachFrameLate() {
    const float seconds = World::Current().clock.unscaledFrameSeconds;
    if (_film.IsFilming()) return ShowFilm(seconds);
    ReadInput();
    // A finger cuts short the glide back from a scene, and the frame goes on with ordinary
    // movement.
    if (_drag || _zoomingByTouch) _film.Stop();
    if (_film.IsOn()) return ShowFilm(seconds);
    if (!_zoomingByTouch) ZoomSmoothly(seconds);
    if (_followTransform && _targetTransform) {
        Vec2 place;
        // Not clamped here; EachPhysicsStep keeps a followed target within the limits unless the
        // camera is frozen.
        if (GetPointOnCameraPlane(_targetTransform->Position(), place)) _targetPosition = place;
    }
    MoveSmoothly(seconds);
}

void CameraController::ZoomSmoothly(float seconds) {
    float& size = MainCamera->size;
    IsZooming = std::abs(_targetOrthograpicSize - size) > epsilon;
    if (!IsZooming) return;
    _targetOrthograpicSize = ClampCameraOrtographicZoom(_targetOrthograpicSize);
    size = Lerp(size, _targetOrthograpicSize, zoomLerpValue * seconds);
    RecalculateCameraRectLimits();
}

// While a finger pulls, the world under it moves along with the camera. A long frame must not carry it past the place
// where both are at rest, or it would swing wider and wider.
void CameraController::MoveSmoothly(float seconds) {
    IsMovingToTarget = GetDistanceToTargetPosition() > epsilon;
    if (!IsMovingToTarget) return;
    // In a drag the gap to the target is 1 + speed times the gap to the resting place. At a speed
    // of 5 a sixth of it lands exactly there: 5 units * 1/6 = 5/6.
    const float part = _drag ? std::min(dragLerpValue * seconds, 1 / (1 + speed)) : _lerpValue * seconds;
    const Vec3 from = object->Position();
    const Vec2 place = Lerp(Vec2(from), _targetPosition, part);
    object->SetPosition({place.x, place.y, from.z});
}
