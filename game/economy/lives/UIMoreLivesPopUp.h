#pragma once

#include "game/core/GenericConstant.h"
#include "game/economy/lives/UIBaseLivesPopup.h"
#include "game/player/Player.h"

class UIUpdater;

// Hearts are missing: it says when the next one comes, and fills them up for coins.
class UIMoreLivesPopUp : public UIBaseLivesPopup {
 public:
    Ref<SceneObject> _buyButton, _watchVideoButton, _timerDescriptionText, _refillText, _fullPanel;
    Ref<SceneObject> _friendsPanel;                // for who is signed in to them
    Ref<UIUpdater> _timerUpdater;
    Ref<UIText> _timerText, _coinsText;
    IntConstant buySourceTypeId, buySourceId;      // how the bank calls what is bought from here

    void OpenWindow() override;
    using UIBaseLivesPopup::CloseWindow;
    void CloseWindow() override;
    void BuyMoreButtonAction();
    void WatchVideoButtonAction();
    void AskForLives();
    void SendLives();
    void CloseByButton() { ClosePopupDenied(); }

 protected:
    void OnPackBought() override { ClosePopupAccepted(); }   // whoever wanted a level gets it

 private:
    void OnHeartsChanged(Player::Change change);
    void ShowHearts();
};
