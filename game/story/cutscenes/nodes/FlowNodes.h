#pragma once

#include <vector>

#include "game/story/cutscenes/Node.h"

class Building;
class UIBubble;

// Bubbles over people, the dark screen, and all that waits.
namespace Cutscene {

// So long a bubble floats over somebody.
class BubbleNode : public ActionNode {
 public:
    std::string CharacterName;
    float Duration = 0;

    void Start() override;
    void Update() override;
    void Finish() override;
    void ForceFinish() override;

 protected:
    virtual UIBubble* Show() = 0;                // none: there is nothing to say
    UIBubble* ShowWords(const std::string& textKey);

 private:
    void Hide();
    Ref<UIBubble> bubble;
    double _endTime = 0;
};
class ShowBubbleTextNode : public BubbleNode {
 public:
    std::string TextKey;

 protected:
    UIBubble* Show() override { return ShowWords(TextKey); }
};
class ShowRandomBubbleTextNode : public BubbleNode {
 public:
    std::vector<std::string> TextKeys;

 protected:
    UIBubble* Show() override;
};
class ShowBubbleIconsNode : public BubbleNode {
 public:
    enum class Icon { none = 0, house = 1, meat = 2, warning = 3 };
    std::vector<Icon> icons;
    std::string Icons() const;                   // their names

 protected:
    UIBubble* Show() override;
};

// It stays dark until the next one.
class BlackoutScreenNode : public ActionNode {
 public:
    std::string TextKey, Picture;
    int Duration = 0;
    void Start() override;
    void Update() override;

 private:
    double _endTime = 0;
};
class HideBlackoutScreenNode : public ActionNode {
 public:
    void Start() override;
    void Update() override;
    void ForceFinish() override;
};

class PauseNode : public ActionNode {
 public:
    float Duration = 0;
    bool WaitForAnyKey = false;                  // until the player goes on
    void Start() override;
    void Update() override;

 private:
    double _endTime = 0;
};

// Ends other nodes after a while, and runs beside them.
class SkipNode : public ActionNode {
 public:
    float Duration = 0;                          // -1: not by time
    std::vector<Ref<ActionNode>> skipNodes;
    void Start() override;
    void Update() override;
    void Finish() override;

 protected:
    virtual bool IsDone();

 private:
    double _endTime = 0;
};
// The player looks for buildings and taps them; meanwhile he can touch the park.
class InteractFindObjectNode : public SkipNode {
 public:
    std::vector<std::string> buildingNames;
    void Start() override;
    void Finish() override;
    void ForceFinish() override;

 protected:
    bool IsDone() override;

 private:
    std::vector<Building*> waitForClick;
};
class SkipWithConditionsNode : public SkipNode {
 public:
    std::vector<Ref<ConditionNode>> conditions;

 protected:
    bool IsDone() override;
};

}   // namespace Cutscene
