#pragma once

#include <string>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/FirstTap.h"

class UIPrice;
class UIProgressBar;

namespace Business {

class BusinessItem;

// One stand in the store: what it is, what it brings, and what can be done with it now.
class UISlot : public Component {
 public:
    Ref<UIText> price, title, description, incomeBtnText, accessInforamtion, upgradeProgressStatus, levelText;
    Ref<UIText> upgradeBrings;        // what the next level earns
    Ref<UIButton> buyBtn, moveBtn, incomeBtn, reBuildBtn;
    Ref<SceneObject> priceGO, coin;
    Ref<SceneObject> builtGround;     // under it while it stands in the park
    Ref<UIImage> icon, typeIcon;
    Ref<SceneObject> playUpgradeButton, buyUpgradeButton, upgradeButton, levelBlock;
    Ref<UIPrice> upgradePrice;        // of one step to the next level
    Ref<UIProgressBar> upgradeProgressBar;

    void Show(const std::string& business);
    BusinessItem* Item() const;       // the list of businesses may be made anew at any time
    void UpdateTexts();
    void UpdateSlotInfo();

    // --- its buttons
    void Buy();
    void ReBuild();
    void Move();
    void MakeAction();
    void IncreaseProgressByPlay();
    void IncreaseProgressByBuy();
    void Upgrade();

    void EachFrame() override;        // the time that is left

 private:
    void UpdateUpgradePanel(const BusinessItem& item);
    void SetUpgradePanel(bool value);

    std::string businessName;
    FirstTap tap;
};

}   // namespace Business
