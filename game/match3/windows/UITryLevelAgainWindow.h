#pragma once

#include "engine/ui/UIText.h"
#include "game/core/EventManager.h"
#include "game/match3/windows/UIBoosterChoiceWindow.h"
#include "game/ui/windows/UIConstants.h"

// After a lost try that cost a heart: the same level once more, with boosters if the player likes, or the park.
class UITryLevelAgainWindow : public UIBoosterChoiceWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_TRY_LEVEL_AGAIN;

    static constexpr const char* LIVES_TEXT = "TryLevelAgainWindow.Description";
    static constexpr const char* LIVES_INFINITY_TEXT = "TryLevelAgainWindow.InfinityLivesDescription";

    Ref<UIText> LevelNum, livesDescription;
    Ref<SceneObject> livesIcon, infinityLivesIcon, _freeLifeButton;

    void OpenWindow() override;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override;
    void ButtonRetryAction();
    void ButtonCloseAction();
    void ButtonAdvertisementAction();   // a video has paid for the try
    void FreeLifeButtonAction();
    void ShowBankPopup() override;
    void OnInfinityLivesChanged(bool isInfinityLives);

 protected:
    bool SelectsWatchedBooster() const override { return false; }

 private:
    void OnHeartsChanged(ValueChangedArgs<int> change);
    void PlayAgain();
    void Leave();
};
