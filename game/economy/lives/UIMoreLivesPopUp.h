#pragma once

#include "game/player/GameController.h"
#include "game/ui/windows/UIPopupWindow.h"

class UIText;
class UIUpdater;

// Hearts are missing: it says when the next one comes, and fills them up for coins.
class UIMoreLivesPopUp : public UIPopupWindow {
 public:
    Ref<SceneObject> _buyButton, _timerDescriptionText;
    Ref<UIUpdater> _timerUpdater;
    Ref<UIText> _timerText, _coinsText;

    void OpenWindow() override;
    void CloseWindow() override;
    void BuyMoreButtonAction();
    void CloseByButton() { ClosePopupDenied(); }

 private:
    void OnHeartsChanged(GameController::Change change);
    void ShowHearts();

    int _heartPrice = 0;
};
