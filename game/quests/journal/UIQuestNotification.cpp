#include "game/quests/journal/UIQuestNotification.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(UIQuestNotificationElement) {
    type.Base<Component>();
    type.Field("banner", &UIQuestNotificationElement::type);   // in a template "type" says what component it is
    type.Fields<&UIQuestNotificationElement::questIconImage, &UIQuestNotificationElement::textElement,
                &UIQuestNotificationElement::rightActivePosition, &UIQuestNotificationElement::rightHiddenPosition,
                &UIQuestNotificationElement::leftActivePosition, &UIQuestNotificationElement::leftHiddenPosition,
                &UIQuestNotificationElement::animDuration>();
}
DESCRIBE(UIQuestNotification) {
    type.Base<Component>();
    type.Fields<&UIQuestNotification::templates, &UIQuestNotification::offset>();
}

// --- one banner

void UIQuestNotificationElement::ShowNotification(Sprite* icon, const std::string& text, float duration, bool right, Vec2 shift) {
    questIconImage->sprite = icon;
    questIconImage->object->SetActive(icon);
    textElement->text = text;
    object->SetAsFirstSibling();
    object->SetActive(true);
    const Vec2 corner{right ? 1.f : 0.f, 1};
    UIRect::Of(*object).SetAnchors(corner, corner);
    m_hidden = right ? rightHiddenPosition : leftHiddenPosition;
    if (right) Run(Show(rightHiddenPosition + shift, rightActivePosition - shift, duration));
    else Run(Show(leftHiddenPosition - shift, leftActivePosition + shift, duration));
}

Routine UIQuestNotificationElement::Show(Vec2 from, Vec2 to, float seconds) {
    UIRect::Of(*object).SetAnchoredPosition(from);
    co_await Slide(to);
    co_await Seconds(seconds);
    co_await SlideAway();
}
Routine UIQuestNotificationElement::SlideAway() {
    co_await Slide(m_hidden);
    object->SetActive(false);
}
void UIQuestNotificationElement::Leave() {
    StopAllRoutines();
    m_tweener.Kill();
    Run(SlideAway());
}

Tween UIQuestNotificationElement::Slide(Vec2 to) {
    UIRect& rect = UIRect::Of(*object);
    m_tweener = Tween::Value<Vec2>(
        this, rect.AnchoredPosition(), to, animDuration, [&rect](Vec2 place) { rect.SetAnchoredPosition(place); });
    return m_tweener;
}

void UIQuestNotificationElement::WhenDisabled() {
    m_tweener.Kill();
    object->SetActive(false);   // also when the whole screen went: it does not come back half way in
    if (m_parent) m_parent->OnElementDisable(this);
}

// --- all of them

void UIQuestNotification::WhenCreated() {
    for (auto& original : templates) {
        auto& pool = m_elementsPool[original->type];
        if (pool) Log::Error("There are two banners of the type '{}'", original->type);
        else pool = std::make_unique<ObjectsPool<UIQuestNotificationElement>>(original, object);
    }
}

void UIQuestNotification::ShowNotification(const std::string& type, Sprite* icon, const std::string& text, float duration, bool right) {
    auto found = m_elementsPool.find(type);
    if (found == m_elementsPool.end()) return Log::Error("There is no banner of the type '{}'", type);
    UIQuestNotificationElement* banner = found->second->Pop();
    banner->m_parent = this;
    const auto count = static_cast<float>(++m_count);
    banner->ShowNotification(icon, text, count * duration, right, offset * count);
}

void UIQuestNotification::Leave() {
    for (auto* banner : object->GetAllBelow<UIQuestNotificationElement>()) banner->Leave();
}

void UIQuestNotification::OnElementDisable(UIQuestNotificationElement* banner) {
    m_elementsPool.at(banner->type)->Push(banner);
    --m_count;
}
