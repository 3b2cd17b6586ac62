#include "game/match3/windows/UITimeUpWindow.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/Language.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/GoalSlots.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/player/Player.h"

DESCRIBE(UIBoosterInFail) {
    type.Base<Component>();
    type.Fields<&UIBoosterInFail::Label, &UIBoosterInFail::Image>();
}
DESCRIBE(UITimeUpWindow) {
    type.Base<UIFailWindow>();
    type.Fields<&UITimeUpWindow::MovesInBonusCount, &UITimeUpWindow::BoosterPrefab, &UITimeUpWindow::BombIcon,
                &UITimeUpWindow::DynamiteIcon, &UITimeUpWindow::WarheadsIcon, &UITimeUpWindow::LightningIcon,
                &UITimeUpWindow::HammerIcon>();
}

UITimeUpWindow* UITimeUpWindow::SetData(const std::vector<Ref<CollectingTask>>& progress, int failNumber) {
    ShowGoals(progress);
    const auto& deals = Player::Instance()->GameSettings().failDeals;
    if (deals.empty()) return this;
    const GameSettings::DealForFail& deal = deals[static_cast<size_t>(std::clamp(failNumber, 0, static_cast<int>(deals.size()) - 1))];
    _actualDeal = deal;
    GoalSlots::Clear(BoostersContainer);
    Plus->SetActive(false);
    if (deal.time > 0) MovesInBonusCount->text = "+" + FormatText(Language::Get("TimeUpWindow.Time", "Match3"), deal.time);

    ShowBooster(deal.BombsCount, BombIcon);
    ShowBooster(deal.DynamiteCount, DynamiteIcon);
    ShowBooster(deal.HammerCount, HammerIcon);
    ShowBooster(deal.WarheadsCount, WarheadsIcon);
    ShowBooster(deal.LightningCount, LightningIcon);
    if (deal.price > 0) CoinsCount->text = std::to_string(deal.price);
    return this;
}

void UITimeUpWindow::ShowBooster(int count, Sprite* picture) {
    if (count <= 0) return;
    SceneObject* copy = Clone(BoosterPrefab.Get(), BoostersContainer, Keep::LocalPlace);
    copy->SetActive(true);
    auto* view = copy->Get<UIBoosterInFail>();
    view->Label->text = count > 1 ? std::to_string(count) : "";
    view->Image->sprite = picture;
    Plus->SetActive(true);
}

void UITimeUpWindow::ButtonPlayAction() {
    Player* player = Player::Instance();
    if (!player || !_actualDeal || !HasBeenSeen()) return;
    const GameSettings::DealForFail& deal = *_actualDeal;
    if (!player->TrySpendCoins(deal.price)) return GoToBank(false);
    SessionAssistant::logic->ApplyGoods({.TimeAdd = deal.time,
                                         .BombsCount = deal.BombsCount,
                                         .DynamiteCount = deal.DynamiteCount,
                                         .WarheadsCount = deal.WarheadsCount,
                                         .LightningCount = deal.LightningCount,
                                         .HammerCount = deal.HammerCount});
    CloseWindow({PopupCallbackType::Accepted});
}

void UITimeUpWindow::ButtonCloseAction() {
    if (HasBeenSeen()) Exit();
}

void UITimeUpWindow::CloseWindow() {
    GoalSlots::Clear(TaskItemsContainer);
    CoinsCount->text = "0";
    UIFailWindow::CloseWindow();
}
