#include "game/park/pinned/UIMapAttachedElement.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "game/park/location/CameraController.h"

DESCRIBE(UIMapAttachedElement) {
    type.Base<Component>();
    type.Fields<&UIMapAttachedElement::parentRectTransform, &UIMapAttachedElement::bordersRectTransform,
                &UIMapAttachedElement::elementRectTransform>();
}

void UIMapAttachedElement::WhenStarted() {
    Camera();
    _useBordersRect = bordersRectTransform;
}

CameraController* UIMapAttachedElement::Camera() {
    if (!_cachedCameraController) _cachedCameraController = CameraController::Instance();
    return _cachedCameraController;
}

void UIMapAttachedElement::SetTarget(SceneObject* target, Vec3 offset) {
    _targetTransform = target;
    _offset = offset;
}
Vec3 UIMapAttachedElement::GetMapPosition() const { return (_targetTransform ? _targetTransform->Position() : Vec3()) + _offset; }

Vec2 UIMapAttachedElement::GetScreenPlace() const {
    const UIRect* parent = parentRectTransform ? parentRectTransform.Get() : Get<UIRect>()->Above();
    const Vec2 pixels = World::Current().Part<Screen>().Size();
    const Vec3 seen = _cachedCameraController->MainCamera->ToScreen(GetMapPosition());
    return {seen.x * parent->Width() / pixels.x, seen.y * parent->Height() / pixels.y};
}

// Their lower edge, as something that fills the screen measures.
static float EdgeOfCounters(const UIRect& room) {
    constexpr float kHeight = 110;
    const Screen& screen = World::Current().Part<Screen>();
    return screen.SafeArea().Top() * room.Height() / screen.Size().y - kHeight;
}

// Its place counts from the lower left corner of its parent.
void UIMapAttachedElement::UpdatePosition() {
    CameraController* camera = Camera();
    if (!camera || !camera->MainCamera) return;
    Vec2 place = GetScreenPlace();
    if (_useBordersRect && bordersRectTransform && elementRectTransform) {
        const UIRect& borders = *bordersRectTransform;
        const Vec2 low = borders.AnchoredPosition() - borders.SizeDelta() * borders.Pivot();
        place.x = std::clamp(place.x, low.x, low.x + std::max(0.f, borders.Width() - elementRectTransform->Width()));
        place.y = std::clamp(place.y, low.y, low.y + std::max(0.f, borders.Height() - elementRectTransform->Height()));
    }
    UIRect& own = UIRect::Of(*object);
    if (_staysBelowCounters)   // while the roof is seen; then it leaves with its house
        place.y -= std::clamp(place.y + own.Height() - EdgeOfCounters(*own.Above()), 0.f, own.Height());
    own.SetAnchors({0, 0}, {0, 0});
    own.SetAnchoredPosition(place);
}
