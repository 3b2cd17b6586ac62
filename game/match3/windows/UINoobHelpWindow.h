#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/BoosterType.h"
#include "game/core/GenericConstant.h"

class UIBuyBoosterWindow;
class UITryLevelAgainWindow;

// On the offer of a booster that opens over "Try again" for a player who keeps losing. What the player takes is chosen
// for the next try at once.
class UINoobHelpWindow : public Component {
 public:
    Ref<SceneObject> buyButton, useButton;   // the second for who has one already
    IntConstant buySourceTypeId, buySourceId;

    static void OfferWhenDue();
    void BuyBooster();                       // or takes what is there
    void ShowBankPopup();

 private:
    bool Init();
    void ShowButtons();

    BoosterType boosterType = BoosterType::Lightning;
    int boosterCount = 0, stage = 0;         // how many for which of its prices
    Ref<UIBuyBoosterWindow> boosterWindow;
    Ref<UITryLevelAgainWindow> tryAgainWindow;
};
