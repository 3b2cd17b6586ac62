#pragma once

#include "engine/ui/UIButton.h"
#include "game/events/windows/UIEventNotification.h"
#include "game/events/windows/UIEventWindow.h"
#include "game/events/windows/UISpecialEventPopup.h"
#include "game/ui/windows/UIConstants.h"

namespace PiggyBank {

class PiggyBankBuyIapEventPart;
class PiggyBankEventItem;
class PiggyBankMatch3TaskLogicPart;

// The way of coins, one after the other, in an arch.
struct FlyPath {
    Ref<SceneObject> spawnPostion, p1, targetPosition;
    void Fly(const SceneObject& coin, SceneObject& root, int count, float seconds, float delaySeconds, const std::function<void()>& eachStart) const;
};

// What is in the pig, and the way to buy it.
class UIPiggyBankPopup : public UISpecialEventPopup {
 public:
    Ref<UIText> coinsText, iapProductInfo;
    Ref<SceneObject> mark;              // on the bar, where it begins to be sold; may be absent, as its texts
    Ref<UIText> markText, markPrice, mostText;
    Ref<UIButton> buyButton;
    Ref<SceneObject> coin, m_Root;      // the coin's template, and where the flying ones are
    FlyPath m_FlyPath;
    int m_MaxFlyItemsCount = 10;

    void InitElements() override;
    void UpdateElements() override;
    void OpenWindow() override;
    void OnStartLevel() override { PlayOn(); }
    virtual void BuyButtonClick();
    virtual void Collect();
    void OnHelperButtonClick();

 private:
    PiggyBankEventItem& Pig() const;
    void ShowMark(const PiggyBankBuyIapEventPart& part);
};

// How it eats, and that it is sold.
class UIPiggyBankHelperPopup : public UIEventWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_PIGGY_BANK_HELPER;

    Ref<UIText> eats, isSold;
    void OpenWindow() override;
};

// Asks before somebody buys a pig that could hold more.
class UIPiggyBankConfirmPopup : public UIEventWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_PIGGY_BANK_CONFIRM;

    Ref<UIText> m_ConfirmText;
    void OpenWindow() override;
    void OnConfirmButtonAction() { ClosePopupAccepted(); }
    void OnDenyButtonAction() { ClosePopupDenied(); }
};

// Its icon in the park says how much is in it.
class UIPiggyBankNotification : public UIEventNotification {
 public:
    Ref<UIText> coinsInfo;
    void Init(SpecialEventItem& item) override;
    void UpdateTimerText() override;
};

// After a won level: the coins fly into the pig.
class UIPiggyBankMatch3Part : public UIEventWindow {
 public:
    Ref<UIText> m_CoinsBalanceText, m_CoinsEarnedText, m_MultiplerText;
    Ref<SceneObject> m_MultiplerContainer, m_Root, coin;
    FlyPath m_FlyPath;
    int m_MaxFlyCoinsCount = 10;
    float m_CoinFlyDuration = 1, m_CoinDelayDuration = 0.1f;

    void Init(SpecialEventItem& item) override;
    void OpenWindow() override;
    using UIEventWindow::CloseWindow;
    void CloseWindow() override;

 private:
    Routine ShowRoutine();
    Routine ShowProduct(int coins);
    Ref<PiggyBankMatch3TaskLogicPart> m_Match3Part;
};

}   // namespace PiggyBank
