#pragma once

#include <vector>

#include "game/core/BoosterType.h"
#include "game/core/GenericConstant.h"
#include "game/ui/windows/UIPopupWindow.h"

class UIBoosterElement;
class UIRect;

// A window in which the player picks boosters for the level that comes. Who has none of a kind is offered three.
class UIBoosterChoiceWindow : public UIBaseWindow {
 public:
    std::vector<Ref<UIBoosterElement>> boosterElements;
    std::vector<Ref<SceneObject>> boosterParts;   // hidden until the player has got to know the first booster ...
    Ref<UIRect> boosterPanel;                     // ... and this is so much lower meanwhile
    float boosterHeight = 0;
    IntConstant buySourceTypeId, buySourceId;

    void BuyBoostA() { OnBoosterButtonClick(BoosterType::TwoBombs); }
    void BuyBoostB() { OnBoosterButtonClick(BoosterType::Lightning); }
    void BuyBoostC() { OnBoosterButtonClick(BoosterType::DynamiteAndLightning); }
    void OnBoosterButtonClick(BoosterType type);
    void ProcessBuyPopupCallback(BoosterType booster, const PopupCallbackParameters& par);
    virtual void ShowBankPopup();
    void UpdateBoosters();
    void CloseWindow() override;                  // with the offer that lies over it
    UIBoosterElement* GetBoosterElementByType(BoosterType type) const;   // spare

 protected:
    virtual bool SelectsWatchedBooster() const = 0;   // one that a video has paid for
    void TakeBought(BoosterType booster);

 private:
    void ShowParts(bool areShown);
};
