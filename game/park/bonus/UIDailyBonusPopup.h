#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/ui/UIText.h"
#include "game/park/bonus/UIDailyProduct.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

namespace Products {
class WeightedProductsPack;
}

// The notice board with a box for each day. What is in today's is drawn anew each time, and counts when the player takes it.
class UIDailyBonusPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_DAILY_BONUS;

    int rewardDay = 0;                               // whose present waits
    int index = 0;                                   // of the thing in its pack
    Ref<SceneObject> layout;                         // holds the boxes
    Ref<SceneObject> watchVideoButton;               // twice as much for a film
    Ref<UIText> getRewardText, titleText, noteText;  // Tami writes another note each day

    void OpenWindow() override;
    void TryCloseWindowByEscapeButton() override { CloseWindow(); }
    void ApplyReward(bool x2);
    void ButtonWatchVideoAction();
    void ShowTooltip();

 private:
    static Products::WeightedProductsPack* GiftsPack(int day);
    std::vector<UIDailyProduct*> Gifts() const;
    void ShowClaimedDays(const std::vector<UIDailyProduct*>& boxes);
    void DrawGift(const std::vector<UIDailyProduct*>& boxes);
    Routine InitGift(Ref<UIDailyProduct> box);
    void ApplyGift(Products::Product& gift);
    static void Say(const char* textKey);
};
