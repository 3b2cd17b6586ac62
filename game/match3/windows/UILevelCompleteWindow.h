#pragma once

#include <functional>
#include <vector>

#include "engine/animation/Tween.h"
#include "game/match3/levels/LevelReward.h"
#include "game/ui/windows/UIPopupWindow.h"

class UICurrencyItem;
class UIText;

// The level is won. The rewards fly to their counters; what they stand for reaches the player's progress once, when the
// last has landed or as soon as a button is pressed.
class UILevelCompleteWindow : public UIBaseWindow {
 public:
    Ref<UIText> LevelNum;
    std::vector<Ref<UICurrencyItem>> bonusItems;   // coins from before the last moves were turned into more, and those
    Ref<UICurrencyItem> templateReward;
    Ref<SceneObject> quitButton, playButton, continueButton;
    Ref<UIRect> CurrencyContainer;                 // where rewards fly

    void SetData(std::vector<LevelReward> rewards, int bonus1count, int bonus2count, bool timerLevel);
    void OpenWindow() override;
    void CloseWindow() override { UIBaseWindow::CloseWindow(); }
    void TryCloseWindowByEscapeButton() override { ButtonContinueAction(); }
    void ButtonContinueAction();
    void ButtonNextLevelAction();
    void ButtonQuitMatch3Action();

    void LoadNextLevel();
    void CompleteLevel();
    bool TryOpenUnlockBoosterPopup(UIPopupWindow::Callback action);   // false: there is no new one

 private:
    void CheckMaxLevel();
    void ClearUIRewards();
    void CreateUIRewards();
    void AddUIReward(const LevelReward& reward);
    void AdditionalCoinsReward(int coinsValue);
    void ApplyProgress();
    void ShowAmounts(const std::function<int(size_t reward)>& amount);   // in the counters at the top
    void StopAllTweens();
    Routine PlayAnimationsRoutine();
    Routine FlyReward(LevelReward reward, Ref<UICurrencyItem> shown, int before);
    void FlyIcon(UICurrencyItem& from, UICurrencyItem& to, SceneObject* effect);
    void FlyTo(SceneObject* flying, Vec3 target);
    void LeaveLevel();

    std::vector<LevelReward> rewardsData;
    std::vector<Ref<UICurrencyItem>> uiRewardsData;   // a counter for each
    std::vector<int> amountsBefore;                   // what the player had of each
    std::vector<Tween> _startedTweens;                // of the reward that flies now
    bool _applyProgress = false, isAnimationPlayed = false;
};
