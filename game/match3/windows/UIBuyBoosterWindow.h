#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIText.h"
#include "game/core/BoosterType.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// Templates that show the boosters, each called as its booster.
class BoosterModels : public Asset {
 public:
    std::vector<Ref<SceneObject>> array;

    SceneObject* Find(BoosterType type) const;
};

// Offers three of a booster that the player has run out of. Who opened it takes the coins.
class UIBuyBoosterWindow : public UIPopupWindow {
 public:
    Ref<UIRect> BoosterContainer;
    Ref<UIText> CoinsCount, boosterName, boosterDesc;
    Ref<BoosterModels> boosters;

    UIBuyBoosterWindow* SetData(BoosterType boosterType, int coins);
    static void Withdraw();              // what it was for is over before the player could answer
    void ButtonBuyAction() { ClosePopupAccepted(); }
    void ButtonWatchVideoAction();       // gives one
    void ButtonCloseAction() {           // not with the second tap on the cross of the window before
        if (IsWindowCompletelyOpen()) ClosePopupDenied();
    }

 private:
    BoosterType _currBooster = BoosterType::Lightning;
    Ref<SceneObject> _booster;           // the model that is shown
};

// Tells of a booster that can be used from now on.
class UIBoosterUnlockedWindow : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_BOOSTER_UNLOCKED;

    Ref<UIRect> BoosterContainer;
    Ref<UIText> boosterName;
    Ref<BoosterModels> boosters;

    UIBoosterUnlockedWindow* SetData(BoosterType boosterType);
    void OnContinueButtonClick() {   // not with the second tap on the button of the window before
        if (IsWindowCompletelyOpen()) ClosePopupAccepted();
    }

 private:
    Ref<SceneObject> m_booster;
};
