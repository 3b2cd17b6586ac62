#pragma once

#include <string>

#include "game/story/cutscenes/Node.h"

class Sprite;

// Banners over the park: something new can be done. Who skips the scene has not missed much.
namespace Cutscene {

class AddNotificationNode : public ActionNode {
 public:
    enum class AnimationType { Left = 0, Right = 1 };

    std::string Name;                                    // of what is new
    float duration = 1;                                  // seconds
    AnimationType animationType = AnimationType::Left;   // the side that it comes from

    void Start() override;

 protected:
    virtual void ShowNotification() { Show(nullptr, Name); }
    virtual const char* TypeName() const { return "Quest"; }
    void Show(Sprite* icon, const std::string& text) const;
};

class AddQuestNotificationNode : public AddNotificationNode {
 protected:
    void ShowNotification() override;
};
class AddBusinessNotificationNode : public AddNotificationNode {
 protected:
    void ShowNotification() override;
    const char* TypeName() const override { return "Business"; }
};
class AddTrainingNitficationNode : public AddNotificationNode {
 protected:
    void ShowNotification() override;
    const char* TypeName() const override { return "Training"; }
};

}   // namespace Cutscene
