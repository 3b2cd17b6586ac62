#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/animation/TweenComponent.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UISlider.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/UICurrencyItem.h"
#include "game/quests/Quest.h"
#include "game/ui/lists/IPoolableObject.h"
#include "game/ui/parts/UIStateElement.h"
#include "game/ui/parts/UIUpdater.h"

class UIQuestJournal;
namespace Quests {
struct QuestGroup;
}

// A row of the journal: the quest of its group that is open now, what it costs or how long it still takes, and the
// button for what can be done with it.
class UIQuestElement : public Component, public IPoolableObject {
 public:
    Ref<UIQuestJournal> ParentWindow;               // hears of its buttons
    Ref<UIImage> questImage;
    Ref<UIText> questTitle;
    Ref<SceneObject> goStages;                      // how far a group of several quests has come
    Ref<UISlider> stagesSlider;
    Ref<UIText> stagesTextElement;
    Ref<SceneObject> goTimer;
    Ref<UISlider> timerSlider;
    Ref<UIText> timerTextElement;
    Ref<UIUpdater> timerUpdater;
    Ref<SceneObject> finishCoinsButton;             // pays for the rest of the time
    Ref<UIText> finishUsingCoinsButtonTextElement;
    Ref<SceneObject> goFinishZeroQuest;             // nothing is left to pay or to wait for
    Ref<SceneObject> goCompleteButton;              // begins the quest
    Ref<UIStateElement> startLook;                  // of that button: one of several, the thing to do now, paid before
    Ref<SceneObject> buttonPanel;
    Ref<UICurrencyItem> templateSimpleButton;       // one currency of the price
    Ref<SceneObject> KeyIcon;                       // at which the arrow points
    std::vector<Ref<SceneObject>> KeyWaypoints;     // past which the price flies in
    Ref<TweenComponent> spawnAnimation, buttonDoAnimation, checkMarkDoAnimationOpen, checkMarkDoAnimationClose, itemDoAnimation;

    Quests::Quest* Quest() const { return quest; }
    const std::string& GroupId() const { return groupId; }
    void SetGroupId(const std::string& id) { groupId = id; }
    void UpdateCurrentQuest();
    void UpdateTexts();
    void UpdateButtons();
    void ScrollIntoView();
    void SetMain(bool isMain);                      // the one thing that the journal wants the player to do
    bool CanGoOn() const;                           // there is something to do for it now
    bool ShouldHideQuestElement() const;            // beginning it ends the row's work

    // The price flies in from its counters; then the action is called.
    void PlayFlyingCurrency(std::function<void()> then);
    void PlayStartQuestAnimation(std::function<void()> then);
    void Straighten();
    Tween PlaySpawn();
    Tween PlayRemoval();

    void OnButtonCompleteClick();
    void OnSpeedUpButtonClick();
    void OnButtonFinishClick();
    void OnButtonForceFinishClick();

    void Reset() override {}
    void InitPool() override {}

 private:
    const Quests::QuestGroup* Group() const;        // as the story has it now
    void SetQuest(Quests::Quest* newQuest);
    void ShowPrice();
    void UpdateStages();
    void UpdateTimer();
    Tween FlyIn(SoftCurrencyType type);
    Sequence FlyInAll();

    std::string groupId;
    Ref<Quests::Quest> quest;
    std::map<SoftCurrencyType, Ref<UICurrencyItem>> _uiCurrencys;
};
