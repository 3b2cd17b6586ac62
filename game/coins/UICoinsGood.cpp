#include "game/coins/UICoinsGood.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/economy/lives/HeartRefill.h"
#include "game/player/BoostersSettings.h"
#include "game/player/Player.h"

DESCRIBE(UICoinsGood) {
    type.Base<Component>();
    type.Fields<&UICoinsGood::booster, &UICoinsGood::price, &UICoinsGood::has, &UICoinsGood::instead,
                &UICoinsGood::badge, &UICoinsGood::button>();
    type.Operation("Buy", &UICoinsGood::Buy);
}

static Player& Buyer() { return *Player::Instance(); }
static std::string Say(const char* key) { return Language::Get(key, Constants::LOCALIZATION_SHEET_COMMON); }

void UICoinsGood::WhenEnabled() {
    if (!Player::Instance()) return;
    Buyer().OnCurrencyChanged.Add(this, &UICoinsGood::OnCurrencyChanged);
    Buyer().HeartsChanged.Add(this, &UICoinsGood::OnHeartsChanged);
    Show();
}
void UICoinsGood::WhenDisabled() {
    if (!Player::Instance()) return;
    Buyer().OnCurrencyChanged.Remove(this, &UICoinsGood::OnCurrencyChanged);
    Buyer().HeartsChanged.Remove(this, &UICoinsGood::OnHeartsChanged);
}
void UICoinsGood::OnCurrencyChanged(SoftCurrencyType, ValueChangedArgs<int>) { Show(); }
void UICoinsGood::OnHeartsChanged(ValueChangedArgs<int>) { Show(); }

int UICoinsGood::Price() const {
    if (!booster) return HeartRefill::Price();
    return Buyer().BoostersSettings() ? Buyer().BoostersSettings()->GetBoosterPrice(*booster) : 0;
}

void UICoinsGood::Show() {
    std::string reason;
    if (booster && Buyer().IsBoosterLocked(*booster))
        reason = FormatText(Say("TasksForLevelWindow.TitleFmt"), Buyer().BoostersSettings()->GetBoosterMinMatch3Level(*booster));
    if (!booster && (Buyer().IsHeartsLimitReached() || Buyer().IsInfiniteLives())) reason = Say("HUD.HeartsFull");
    instead->text = reason;
    button->object->SetActive(reason.empty());
    price->text = std::to_string(Price());
    const int count = booster ? Buyer().GetBoosterCount(*booster) : Buyer().GetHearts();
    has->text = std::to_string(count);
    badge->SetActive(count > 0);
    button->isInteractable = Buyer().GetCoins() >= Price();
}

void UICoinsGood::Buy() {
    if (!tap.Now()) return;
    if (booster) Buyer().TryBuy3Boosters(*booster, false, 3);
    else HeartRefill::Buy();
    Show();
}
