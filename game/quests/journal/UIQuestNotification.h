#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/ObjectsPool.h"

class UIQuestNotification;

// A banner at the upper edge of the park's screen: it slides in, stays for a while and slides out.
class UIQuestNotificationElement : public Component {
 public:
    Ref<UIQuestNotification> m_parent;
    std::string type;                  // of the banner: "Quest", "Business", "Training"
    Ref<UIImage> questIconImage;
    Ref<UIText> textElement;
    Vec2 rightActivePosition, rightHiddenPosition, leftActivePosition, leftHiddenPosition;
    float animDuration = 0.4f;

    void ShowNotification(Sprite* icon, const std::string& text, float duration, bool right, Vec2 shift);
    void Leave();                      // at once, since a scene begins
    bool IsTweenerPlaying() const { return m_tweener.IsPlaying(); }   // spare

    void WhenDisabled() override;

 private:
    Routine Show(Vec2 from, Vec2 to, float seconds);
    Routine SlideAway();
    Tween Slide(Vec2 to);

    Tween m_tweener;
    Vec2 m_hidden;                     // where it comes from and goes to
};

// The banners of the park's screen. Several at a time fan out, and leave one after the other.
class UIQuestNotification : public Component {
 public:
    std::vector<Ref<UIQuestNotificationElement>> templates;   // one for each type
    Vec2 offset;                                              // from one banner to the next

    void ShowNotification(const std::string& type, Sprite* icon, const std::string& text, float duration, bool right);
    void Leave();
    void OnElementDisable(UIQuestNotificationElement* banner);

    void WhenCreated() override;

 private:
    std::map<std::string, std::unique_ptr<ObjectsPool<UIQuestNotificationElement>>> m_elementsPool;
    int m_count = 0;                                          // that are shown now
};
