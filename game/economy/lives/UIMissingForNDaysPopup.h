#pragma once

#include <string>

#include "engine/ui/UIText.h"
#include "game/economy/adverts/UIAdvertisementPopup.h"
#include "game/ui/windows/UIConstants.h"

// The presents for a player who was away for some days. He opens one; until then they wait, also for the next start.
class UIMissingForNDaysPopup : public UIAdvertisementPopup {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_MISSING_N_DAYS;

    static constexpr const char* kWaiting = "_missing_days_gift";   // preference: the seconds that he was away

    int rewardDay = 0;
    double absenceTotalDays = 0;
    Ref<UIText> text;

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    std::string PackName() const override;
    Products::WeightedProductsPack* GiftsPack() const override;

 protected:
    void TrackCoinsAnalytics(Products::Product& gift) const override;
    void OnTaken() override;
};
