#pragma once

#include <vector>

#include "engine/ui/UIText.h"
#include "game/park/screen/UIAdditionalMatch3Button.h"
#include "game/ui/bars/UIProgress.h"
#include "game/ui/parts/UIUpdater.h"
#include "game/ui/windows/UIPopupWindow.h"

class LevelEventPart;
class RewardPart;
class SpecialEventItem;
class UIEventWay;
class UIGivenThings;

// An event's window: how far the player is, what he gets, how long it goes on, and the way into its next level.
class UISpecialEventPopup : public UIPopupWindow {
 public:
    Ref<UIAdditionalMatch3Button> match3Button;
    Ref<UIText> timerTextElement;
    Ref<UIUpdater> timerUpdater;
    Ref<UIProgress> progressBar;
    Ref<UIText> descriptionText;
    Ref<UIEventWay> way;                     // the steps that its levels fill; may be none, as all that follows
    std::vector<Ref<UIGivenThings>> given;   // beside each present, in the order of the rewards
    Ref<SceneObject> rules;                  // give way to `descriptionText`
    Ref<SceneObject> playOn;                 // leads to the next level of the row when all of the event's are won

    void Init(SpecialEventItem& item);
    void OpenWindow() override;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override;

    virtual void OnInit(SpecialEventItem& /*item*/) { InitElements(); }
    virtual void InitElements();
    virtual void UpdateElements();
    virtual void StartTimer();
    virtual int GetSecondsLeft() const;
    virtual void ReceivReward(int index);    // of those that the event has for its levels
    virtual void OnStartLevel() { CloseWindow(); }
    void PlayOn();

 protected:
    void ShowTime();
    void ShowWhatIsLeft();                   // the way to the next reward, or that there is none any more
    Routine GiveWaiting();                   // when the step that leads to it has filled
    void TellReward(int index, const SceneObject& beside);

    Ref<SpecialEventItem> m_SpecialEvent;
    Ref<LevelEventPart> m_LevelPart;         // may be none, as the next one
    Ref<RewardPart> m_RewardPart;
    bool init = false;
};
