#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/GenericConstant.h"

// The trowel beside the board: armed, it digs out what the player touches next. Who has none can buy three.
class HammerBoosterButton : public Component {
 public:
    Ref<UIImage> highlight;            // while it is armed
    Ref<SceneObject> plusIcon, counterIcon;
    IntConstant buySourceTypeId, buySourceId;

    void Refresh();
    void OnButtonClickAction();
    void DeselectBooster();            // and arms it when it is not
    void ShowBankPopup();
    void Disable() { _locked = true; }
    void Enable() { _locked = false; }

    void WhenStarted() override;

 private:
    void OfferToBuy();
    void BuyAfterBank();

    Ref<UIText> counterText;
    bool _locked = false;
    Tween _highlightSq;                // makes it blink
};
