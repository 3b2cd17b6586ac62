/*
 * Scrolls a row of pages towards a wanted offset and lights the dots to match. Dragging and page
 * changes only alter that offset, delta; EachFrame then pulls the content after it, faster or
 * slower by dampTime. WhenStarted must have read the page width and the start place first, because
 * offsets and dots are reckoned from them. Adding an item to a page counts the pages again and
 * returns to the first.
 */
#include "game/ui/lists/UIScrollRect.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIScrollRect::MovementType) {
    type.Value("Elastic", UIScrollRect::MovementType::Elastic);
    type.Value("Clamped", UIScrollRect::MovementType::Clamped);
}
DESCRIBE(UIScrollRect) {
    type.Base<Component>();
    type.Fields<&UIScrollRect::size, &UIScrollRect::dampTimeDrag, &UIScrollRect::dampTimeDrop,
                &UIScrollRect::magnitudeForNext, &UIScrollRect::pages, &UIScrollRect::dots, &UIScrollRect::content,
                &UIScrollRect::movementType, &UIScrollRect::emptyPage>();
    type.Operation("NextTab", &UIScrollRect::NextTab);
    type.Operation("PreviousTab", &UIScrollRect::PreviousTab);
}
DESCRIBE(UIScrollRectPageDot) {
    type.Base<Component>();
    type.Fields<&UIScrollRectPageDot::background, &UIScrollRectPageDot::dot, &UIScrollRectPageDot::button,
                &UIScrollRectPageDot::color>();
}

// Only the alpha changes. ShowDots also passes values below 0, for dots more than one page away.
void UIScrollRectPageDot::SetValue(float value) {
    color.a = value;
    if (dot) dot->color = color;
}

// Softly towards a place: fast at first, without swinging past it.
static Vec3 SmoothDamp(Vec3 from, Vec3 to, Vec3& velocity, float smoothSeconds, float seconds) {
    const float pull = 2 / std::max(0.0001f, smoothSeconds), x = pull * seconds;
    // Approximates the exponential decay e^-x without calling exp: 0.5 smooth seconds and a frame
    // of 0.02 give x = 0.08 and a fade of about 0.923.
    const float fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const Vec3 change = from - to, step = (velocity + change * pull) * seconds;
    velocity = (velocity - step * pull) * fade;
    const Vec3 reached = to + (change + step) * fade;
    // The product turns positive once the step has passed the target; then it stops there with no
    // speed left.
    if (Dot(to - from, reached - to) <= 0) return reached;
    velocity = {};
    return to;
}

void UIScrollRect::WhenStarted() {
    dampTime = dampTimeDrop;
    tabWidth = emptyPage->Width();
    startPos = content->AnchoredPosition();
    // Turns screen pixels into canvas units: a canvas 1000 wide on a screen of 2000 gives 0.5.
    // Without a controller it stays 1.
    if (UIMainController* windows = UIMainController::Instance()) widthRatio = UIRect::Of(*windows->object).Width() / World::Current().Part<Screen>().Size().x;
    Init();
}

void UIScrollRect::Init() {
    const auto& children = object->Children();
    // Counts the active children of this object, not the entries of pages.
    size = static_cast<int>(std::count_if(children.begin(), children.end(), [](SceneObject* child) { return child->IsActiveInScene(); }));
    SetCurrent(0);
    // Three pages light up the first three dots; a single page shows none.
    for (size_t i = 0; i < dots.size(); ++i) dots[i]->SetActive(size > 1 && static_cast<int>(i) < size);
    ShowDots();
}

void UIScrollRect::OnBeginDrag(PointerEvent&) { dampTime = dampTimeDrag; }

void UIScrollRect::OnDrag(PointerEvent& event) {
    // A finger moving left has a negative delta.x, which raises the offset towards later pages.
    delta -= event.delta.x * widthRatio;
    if (movementType == MovementType::Clamped) delta = std::clamp(delta, 0.f, tabWidth * static_cast<float>(std::max(0, size - 1)));
}

void UIScrollRect::OnEndDrag(PointerEvent&) {
    dampTime = dampTimeDrop;
    const auto page = static_cast<float>(current);
    // With a width of 800 and a threshold of 0.1, page 1 turns to 2 above 880 and to 0 below 720.
    // Anything between springs back, as SetCurrent sets delta to the page's own offset again.
    if (delta > (page + magnitudeForNext) * tabWidth && current < size - 1) ++current;
    else if (delta < (page - magnitudeForNext) * tabWidth && current > 0) --current;
    SetCurrent(current);
}

void UIScrollRect::SetCurrent(int page) {
    // Pages out of range are ignored, so NextTab on the last page and PreviousTab on the first
    // change nothing.
    if (page < 0 || page >= size) return;
    current = page;
    delta = static_cast<float>(page) * tabWidth;
}

void UIScrollRect::SetCurrentImmediately(int page) {
    // The qualified name keeps an override of SetCurrent from running here.
    UIScrollRect::SetCurrent(page);
    content->SetAnchoredPosition({startPos.x - delta, content->AnchoredPosition().y});
    ShowDots();
}

void UIScrollRect::AddTab(SceneObject* item, int pageNumber) {
    // Of 6 pages, numbers 1 to 3 are accepted. The item stays untouched if the number is refused
    // or the page is already active.
    if (pageNumber < 1 || pageNumber >= static_cast<int>(pages.size()) - 2) return;
    SceneObject* page = pages[static_cast<size_t>(pageNumber)]->object;
    if (!page->IsActiveInScene()) Put(item, page);
}

void UIScrollRect::AddTab(SceneObject* item) {
    // Adding 2 to i, rather than subtracting it from the unsigned size, avoids a wrap with fewer
    // than two pages.
    for (size_t i = 0; i + 2 < pages.size(); ++i) {
        SceneObject* page = pages[i]->object;
        const auto& children = page->Children();
        if (std::none_of(children.begin(), children.end(), [](SceneObject* child) { return child->IsActiveInScene(); })) return Put(item, page);
    }
}

void UIScrollRect::Put(SceneObject* item, SceneObject* page) {
    item->SetParent(page, Keep::WorldPlace);
    item->SetLocalScale({1, 1, 1});
    item->SetLocalPosition({});
    item->SetActive(true);
    page->SetActive(true);
    // Comes last, because it counts only active pages.
    Init();
}

bool UIScrollRect::IsSettled() const {
    const float away = std::abs(content->AnchoredPosition().x - (startPos.x - delta));
    // The speed counts too, so that content merely passing its target is not stopped.
    return away < 0.01f && std::abs(velocity.x) < 0.01f;
}

void UIScrollRect::EachFrame() {
    movement = !IsSettled();
    if (!movement) return;
    const Vec2 at = content->AnchoredPosition();
    const Vec3 next = SmoothDamp(at, {startPos.x - delta, at.y}, velocity, dampTime, FrameSeconds());
    content->SetAnchoredPosition(next);
    ShowDots();
}

void UIScrollRect::ShowDots() {
    if (tabWidth <= 0) return;   // it has not started
    // Content at -1200 with a width of 800 gives -1.5: dots 1 and 2 get 0.5 each, dot 0 gets -0.5.
    floatValue = content->AnchoredPosition().x / tabWidth;
    for (size_t i = 0; i < dots.size(); ++i) dots[i]->SetValue(1 - std::abs(static_cast<float>(i) + floatValue));
}
