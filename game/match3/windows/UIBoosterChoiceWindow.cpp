#include "game/match3/windows/UIBoosterChoiceWindow.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/windows/BoostersSettings.h"
#include "game/match3/windows/UIBoosterElement.h"
#include "game/match3/windows/UIBuyBoosterWindow.h"
#include "game/player/GameController.h"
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
    GameController* game = GameController::Instance();
    if (!game || game->IsBoosterLocked(type)) return;
    if (game->GetBoosterCount(type) > 0) {
        if (game->IsBoosterSelected(type)) game->DeselectBooster(type);
        else game->SelectBooster(type);
        return UpdateBoosters();
    }
    auto* offer = FindWindow<UIBuyBoosterWindow>(UIConstants::WINDOW_BUY_BOOSTER);
    if (!offer) return;
    offer->SetData(type, game->BoostersSettings()->GetBoosterPrice(type))->OpenPopup([self = Ref(this), type](const PopupCallbackParameters& answer) {
        if (self) self->ProcessBuyPopupCallback(type, answer);
    },
                                                                                     false);
}

void UIBoosterChoiceWindow::ProcessBuyPopupCallback(BoosterType booster, const PopupCallbackParameters& par) {
    GameController* game = GameController::Instance();
    if (!game) return;
    if (par.CallbackType == PopupCallbackType::Accepted && IsForTheStart(booster)) {
        if (game->TryBuy3Boosters(booster, false, 3)) TakeBought(booster);
        else ShowBankPopup();
    }
    if (par.CallbackType == PopupCallbackType::WatchVideo && SelectsWatchedBooster()) TakeBought(booster);
    UpdateBoosters();
}

void UIBoosterChoiceWindow::TakeBought(BoosterType booster) {
    Match3Engine::Core::EventSystem::EventManager::Notify<IBoosterHandler>([&](auto& handler) { handler.BuyBooster(booster, 1); });
    GameController::Instance()->SelectBooster(booster);
}

void UIBoosterChoiceWindow::ShowBankPopup() {
    UIBankPopup::Open(buySourceTypeId, buySourceId, [](const PopupCallbackParameters&) {});
}

void UIBoosterChoiceWindow::UpdateBoosters() {
    const GameController* game = GameController::Instance();
    if (!game) return;
    for (auto& element : boosterElements) element->UpdateElement();
    ShowParts(std::ranges::any_of(boosterElements, [&](auto& element) { return !game->IsBoosterLocked(element->boosterType); }));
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
