/*
 * Moves content under a viewport by drags, the wheel and its own momentum, and reports its new
 * position. Look measures both rectangles in the viewport's space; Position, VisiblePart and
 * WayBack are worked out from that, and movement is written back as the content's anchored
 * position. Once a frame EachFrameLate glides, notes the place for the next measuring of speed and
 * raises onChange if the position differs from the last one told.
 */
#include "engine/ui/UIScrollView.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/World.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/UICanvas.h"

DESCRIBE(UIScrollView) {
    type.Base<Component>();
    type.Fields<&UIScrollView::content, &UIScrollView::viewport, &UIScrollView::horizontal, &UIScrollView::vertical,
                &UIScrollView::hasInertia, &UIScrollView::speedKept, &UIScrollView::isElastic,
                &UIScrollView::elasticSeconds, &UIScrollView::wheelStep, &UIScrollView::onChange>();
}

UIRect& UIScrollView::View() { return viewport ? *viewport : UIRect::Of(*object); }

UIScrollView::Places UIScrollView::Look() {
    Places places;
    places.view = View().LocalRect();
    Vec3 corners[4];
    content->WorldCorners(corners);
    Vec2 low = View().object->ToLocal(corners[0]), high = View().object->ToLocal(corners[2]);
    // What is too small for the viewport fills it, as its pivot says.
    auto fill = [](float& from, float& to, float room, float pivot) {
        // Content 60 long in a room of 100 lacks 40: pivot 0 adds it all at the upper end, pivot 1
        // all at the lower.
        float missing = std::max(0.f, room - (to - from));
        from -= missing * pivot, to += missing * (1 - pivot);
    };
    fill(low.x, high.x, places.view.width, content->Pivot().x);
    fill(low.y, high.y, places.view.height, content->Pivot().y);
    places.content = {low.x, low.y, high.x - low.x, high.y - low.y};
    return places;
}

// --- its position

static float PartOf(float viewLow, float contentLow, float hidden) { return hidden > 0.01f ? (viewLow - contentLow) / hidden : 0; }

Vec2 UIScrollView::Position() {
    if (!content) return {0, 1};
    auto [view, all] = Look();
    float hiddenHeight = all.height - view.height;
    return {PartOf(view.x, all.x, all.width - view.width), hiddenHeight > 0.01f ? PartOf(view.y, all.y, hiddenHeight) : 1};
}

void UIScrollView::SetPosition(Vec2 position) {
    if (!content) return;
    auto [view, all] = Look();
    Vec2 hidden = all.Size() - view.Size();
    // With a view from 0 to 100, content 400 long and position 0.5, the content has to start at 0
    // - 0.5 * 300 = -150.
    Vec2 low = Vec2{view.x, view.y} - position * hidden;
    content->SetAnchoredPosition(content->AnchoredPosition() + low - Vec2{all.x, all.y});
    Stop();
}

Vec2 UIScrollView::VisiblePart() {
    if (!content) return {1, 1};
    auto [view, all] = Look();
    return {all.width > 0 ? view.width / all.width : 1, all.height > 0 ? view.height / all.height : 1};
}

Vec2 UIScrollView::WayBack(Vec2 moved) {
    auto [view, all] = Look();
    auto back = [](float low, float high, float contentLow, float contentHigh) {
        // Content from 10 to 230 over a view from 0 to 100 has to go back by -10. As Look makes it
        // at least as long as the view, there is no gap at both ends at once.
        return contentLow > low ? low - contentLow : contentHigh < high ? high - contentHigh
                                                                        : 0;
    };
    return {horizontal ? back(view.x, view.Right(), all.x + moved.x, all.Right() + moved.x) : 0,
            vertical ? back(view.y, view.Top(), all.y + moved.y, all.Top() + moved.y) : 0};
}

// --- pulled by a finger

Vec2 UIScrollView::PlaceOf(Vec2 screenPoint) {
    UICanvas* canvas = UICanvas::Above(*object);
    return canvas ? Vec2(View().object->ToLocal(canvas->ToWorld(screenPoint))) : Vec2{};
}

void UIScrollView::OnBeginDrag(PointerEvent& event) {
    Vec2 way = event.position - event.pressPosition;
    bool isLevel = std::abs(way.x) > std::abs(way.y);
    // A drag mainly along an axis that does not scroll is passed up, so that something above can
    // take it.
    if (!content || !(isLevel ? horizontal : vertical)) return World::Current().Part<Pointers>().PassDragUp(event);
    isDragged = true;
    dragStart = PlaceOf(event.pressPosition);   // it stays under the finger
    contentStart = content->AnchoredPosition();
}

// The further it is pulled beyond its end, the harder it goes.
static float Stretched(float beyond, float room) {
    constexpr float kSoftness = 0.55f;
    // The result stays below the room: pulled 100 beyond in a room of 200, it shows about 43.
    return room > 0 ? std::copysign((1 - 1 / (std::abs(beyond) * kSoftness / room + 1)) * room, beyond) : 0;
}

void UIScrollView::OnDrag(PointerEvent& event) {
    if (!isDragged || !content) return;
    Vec2 way = PlaceOf(event.position) - dragStart;
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    Vec2 wanted = contentStart + way, back = WayBack(wanted - content->AnchoredPosition());
    // First back to the edge, then beyond it by the stretched part alone.
    wanted += back;
    if (isElastic) wanted -= Vec2{Stretched(back.x, View().Width()), Stretched(back.y, View().Height())};
    content->SetAnchoredPosition(wanted);
}

void UIScrollView::OnScroll(PointerEvent& event) {
    if (!content) return;
    Vec2 way = vertical ? Vec2{horizontal ? -event.scroll.x : 0, -event.scroll.y} : Vec2{-event.scroll.x - event.scroll.y, 0};
    way *= wheelStep;
    Stop();
    // The way back is added at once, so the wheel stops at the ends even when the view is elastic.
    content->SetAnchoredPosition(content->AnchoredPosition() + way + WayBack(way));
}

// --- on its own

void UIScrollView::Glide() {
    float seconds = World::Current().clock.unscaledFrameSeconds;
    if (seconds <= 0) return;
    Vec2 place = content->AnchoredPosition();
    if (isDragged) {
        Vec2 now = (place - lastPlace) / seconds;
        // Blended over several frames, so that one uneven frame does not decide the speed at
        // release.
        speed = hasInertia ? Lerp(speed, now, seconds * 10) : Vec2{};
        return;
    }
    Vec2 back = WayBack({});
    if (back == Vec2{} && speed.x == 0 && speed.y == 0) return;
    auto glide = [&](float& at, float& speedHere, float wayBack) {
        constexpr float kSlowest = 1;   // units a second
        if (wayBack != 0 && isElastic) {
            at = GlideTowards(at, at + wayBack, speedHere, elasticSeconds, seconds);
            if (std::abs(speedHere) < kSlowest) speedHere = 0;
            return;
        }
        // Raising to the seconds makes the loss independent of the frame rate: at 0.135 that much
        // is left after a second, however many frames it had.
        speedHere *= hasInertia ? std::pow(speedKept, seconds) : 0;
        // Decay alone would creep towards zero for long, and IsMoving would stay true meanwhile.
        if (std::abs(speedHere) < kSlowest) speedHere = 0;
        at += speedHere * seconds;
    };
    Vec2 before = place;
    glide(place.x, speed.x, back.x);
    glide(place.y, speed.y, back.y);
    if (!isElastic) place += WayBack(place - before);
    content->SetAnchoredPosition(place);
}

void UIScrollView::EachFrameLate() {
    if (!content) return;
    Glide();
    lastPlace = content->AnchoredPosition();
    Vec2 position = Position();
    if (position == toldPosition) return;
    toldPosition = position;
    // A listener may change onChange while it is being raised, so a copy is raised.
    BoundEvent<Vec2> now = onChange;
    now.Raise(position);
}

void UIScrollView::WhenDisabled() {
    // Were it kept, Glide would still wait for the end of that drag once the view is enabled
    // again.
    isDragged = false;
    Stop();
}
