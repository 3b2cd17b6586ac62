#include "game/match3/windows/UIBoosterChoiceWindow.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/windows/UIBoosterElement.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/player/BoostersSettings.h"
#include "game/player/Player.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBoosterChoiceWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UIBoosterChoiceWindow::boosterElements, &UIBoosterChoiceWindow::boosterParts,
                &UIBoosterChoiceWindow::boosterPanel, &UIBoosterChoiceWindow::boosterHeight,
                &UIBoosterChoiceWindow::buySourceTypeId, &UIBoosterChoiceWindow::buySourceId>();
    type.Operation("BuyBoostA", &UIBoosterChoiceWindow::BuyBoostA);
    type.Operation("BuyBoostB", &UIBoosterChoiceWindow::BuyBoostB);
    type.Operation("BuyBoostC", &UIBoosterChoiceWindow::BuyBoostC);
}

static bool IsForTheStart(BoosterType type) {
    return type == BoosterType::Lightning || type == BoosterType::TwoBombs || type == BoosterType::DynamiteAndLightning;
}

void UIBoosterChoiceWindow::OnBoosterButtonClick(BoosterType type) {
    Player* player = Player::Instance();
    if (!player || player->IsBoosterLocked(type)) return;
    if (player->GetBoosterCount(type) > 0) {
        if (player->IsBoosterSelected(type)) player->DeselectBooster(type);
        else player->SelectBooster(type);
        return UpdateBoosters();
    }
    auto* offer = FindWindow<UIBuyBoosterWindow>(UIConstants::WINDOW_BUY_BOOSTER);
    if (!offer) return;
    offer->SetData(type, player->BoostersSettings()->GetBoosterPrice(type))->OpenPopup([self = Ref(this), type](const PopupCallbackParameters& answer) {
        if (self) self->ProcessBuyPopupCallback(type, answer);
    },
                                                                                       false);
}

void UIBoosterChoiceWindow::ProcessBuyPopupCallback(BoosterType booster, const PopupCallbackParameters& par) {
    Player* player = Player::Instance();
    if (!player) return;
    if (par.CallbackType == PopupCallbackType::Accepted && IsForTheStart(booster)) {
        if (player->TryBuy3Boosters(booster, false, 3)) TakeBought(booster);
        else ShowBankPopup();
    }
    if (par.CallbackType == PopupCallbackType::WatchVideo && SelectsWatchedBooster()) TakeBought(booster);
    UpdateBoosters();
}

void UIBoosterChoiceWindow::TakeBought(BoosterType booster) {
    Match3Engine::Core::EventSystem::EventManager::Notify<IBoosterHandler>([&](auto& handler) { handler.BuyBooster(booster, 1); });
    Player::Instance()->SelectBooster(booster);
}

void UIBoosterChoiceWindow::ShowBankPopup() {
    UIBankPopup::Open(buySourceTypeId, buySourceId, [self = Ref(this)](const PopupCallbackParameters&) {
        if (self) self->UpdateBoosters();   // they are sold there, too
    });
}

void UIBoosterChoiceWindow::CloseWindow() {
    UIBuyBoosterWindow::Withdraw();
    UIBaseWindow::CloseWindow();
}

void UIBoosterChoiceWindow::UpdateBoosters() {
    const Player* player = Player::Instance();
    if (!player) return;
    for (auto& element : boosterElements) element->UpdateElement();
    ShowParts(std::ranges::any_of(boosterElements, [&](auto& element) { return !player->IsBoosterLocked(element->boosterType); }));
}

void UIBoosterChoiceWindow::ShowParts(bool areShown) {
    if (boosterParts.empty() || boosterParts.front()->IsActive() == areShown) return;
    for (auto& part : boosterParts) part->SetActive(areShown);
    const Vec2 size = boosterPanel->SizeDelta();
    boosterPanel->SetSizeDelta({size.x, size.y + (areShown ? boosterHeight : -boosterHeight)});
}

UIBoosterElement* UIBoosterChoiceWindow::GetBoosterElementByType(BoosterType type) const {
    for (auto& element : boosterElements)
        if (element->boosterType == type) return element;
    return nullptr;
}
