#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "engine/animation/Tween.h"
#include "game/economy/products/UICurrencyItem.h"
#include "game/match3/levels/LevelReward.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// What a won level has brought, with a tick as soon as it has flown to its counter.
class UIWonReward : public UICurrencyItem {
 public:
    Ref<SceneObject> Tick;
};

// The level is won. The player has had the rewards since the last goal was met: here they are seen to fly to their
// counters.
class UILevelCompleteWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_COMPLETE_LEVEL;

    Ref<UIText> LevelNum;
    std::vector<Ref<UICurrencyItem>> bonusItems;   // coins for the level itself, and for the moves that were left
    Ref<UIWonReward> templateReward;
    Ref<SceneObject> quitButton, playButton, continueButton;
    Ref<UIRect> CurrencyContainer;                 // where rewards fly
    Ref<UIImage> WonStar;                          // the large one, which flies. Where no star is won, what is
    Ref<UIText> WonNumber;                         // on it; may be absent
    std::map<SoftCurrencyType, int> comesLater;    // from a chest in one of its panels

    void SetData(std::vector<LevelReward> rewards, int bonus1count, int bonus2count, bool timerLevel);
    void OpenWindow() override;
    void CloseWindow() override { UIBaseWindow::CloseWindow(); }
    void TryCloseWindowByEscapeButton() override {   // not while it opens: the key may be meant for what was before
        if (IsWindowCompletelyOpen()) ButtonContinueAction();
    }
    void ButtonContinueAction();
    void ButtonNextLevelAction();
    void ButtonQuitMatch3Action();

    void LoadNextLevel();
    void CompleteLevel();
    bool TryOpenUnlockBoosterPopup(UIPopupWindow::Callback action);   // false: there is no new one

 private:
    void CheckMaxLevel();
    void ShowTrophy();
    void ClearUIRewards();
    void CreateUIRewards();
    int AmountBefore(size_t reward);
    void ShowAmounts(const std::function<int(size_t reward)>& amount);   // in the counters at the top
    void StopAllTweens();
    Routine PlayAnimationsRoutine();
    Routine FlyReward(LevelReward reward, Ref<UIWonReward> shown, int before);
    void FlyIcon(const UIImage& from, const UIImage& to, SceneObject* effect);
    void FlyTo(SceneObject* flying, Vec3 target);
    void LeaveLevel();

    std::vector<LevelReward> rewardsData;
    std::optional<SoftCurrencyType> shines;        // in the star's place; none: it isn't paid
    std::vector<Ref<UIWonReward>> uiRewardsData;   // a counter for each
    std::vector<Tween> _startedTweens;             // of the reward that flies now
    bool isAnimationPlayed = false;
};
