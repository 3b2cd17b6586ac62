#include "game/ui/parts/UILandscapePlace.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"
#include "game/ui/motion/UITweenMoveAnimation.h"

DESCRIBE(UILandscapePlace) {
    type.Base<Component>();
    type.Order(-1);   // before what slides remembers where it stands
    type.Fields<&UILandscapePlace::anchorMin, &UILandscapePlace::anchorMax, &UILandscapePlace::pivot,
                &UILandscapePlace::position, &UILandscapePlace::size, &UILandscapePlace::hidden,
                &UILandscapePlace::scale, &UILandscapePlace::tabletPosition, &UILandscapePlace::tabletScale,
                &UILandscapePlace::keepsToSafeArea>();
}

void UILandscapePlace::WhenCreated() {
    upright = Upright();
    Apply();
    World::Current().Part<Screen>().onResized.Add(this, &UILandscapePlace::Apply);
}

UILandscapePlace::Place UILandscapePlace::Upright() const {
    const UIRect& rect = UIRect::Of(*object);
    Place place{rect.AnchorMin(), rect.AnchorMax(), rect.Pivot(), rect.AnchoredPosition(), rect.SizeDelta(), {}, object->LocalScale().x};
    const auto* slide = Get<UITweenMoveAnimation>();
    if (!slide) return place;
    place.hidden = slide->toPosition;
    if (!slide->isElementShown) place.hidden = std::exchange(place.position, slide->fromPosition);
    return place;
}

// What leaves the screen has a longer way then.
void UILandscapePlace::KeepToSafeArea(Place& place) const {
    const Screen& screen = World::Current().Part<Screen>();
    const Vec2 size = screen.Size();
    const Rect safe = screen.SafeArea();
    const Vec2 from = {safe.x / size.x, safe.y / size.y}, part = {safe.width / size.x, safe.height / size.y};
    place.anchorMin = from + place.anchorMin * part;
    place.anchorMax = from + place.anchorMax * part;
    const UIRect* room = UIRect::Of(*object).Above();
    const Vec2 way = place.hidden - place.position;
    const Vec2 behind = {way.x < 0 ? -from.x : way.x > 0 ? 1 - from.x - part.x
                                                         : 0,
                         way.y < 0 ? -from.y : way.y > 0 ? 1 - from.y - part.y
                                                         : 0};
    if (room) place.hidden = place.hidden + behind * room->Size();
}

void UILandscapePlace::Apply() {
    const Vec2 screen = World::Current().Part<Screen>().Size();
    Place place = upright;
    if (screen.x > screen.y) {
        place = {anchorMin.value_or(place.anchorMin), anchorMax.value_or(place.anchorMax), pivot.value_or(place.pivot),
                 position.value_or(place.position), size.value_or(place.size), hidden.value_or(place.hidden),
                 scale.value_or(place.scale)};
    } else if (constexpr float kTablet = 0.7f; screen.x > kTablet * screen.y) {
        place.position = tabletPosition.value_or(place.position);
        place.scale = tabletScale.value_or(place.scale);
    }
    if (keepsToSafeArea) KeepToSafeArea(place);
    UIRect& rect = UIRect::Of(*object);
    rect.SetAnchors(place.anchorMin, place.anchorMax);
    rect.SetPivot(place.pivot);
    if (size) rect.SetSizeDelta(place.size);                            // without these, others may size it
    if (scale) object->SetLocalScale({place.scale, place.scale, 1});

    auto* slide = Get<UITweenMoveAnimation>();
    if (!slide) return rect.SetAnchoredPosition(place.position);
    slide->fromPosition = place.position;
    slide->toPosition = place.hidden;
    slide->Settle();
}
