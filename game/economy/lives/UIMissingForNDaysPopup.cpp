#include "game/economy/lives/UIMissingForNDaysPopup.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/analytics/AnalyticsController.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/ProductsPackStorage.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/online/windows/UILostConnectionPopup.h"
#include "game/player/GameController.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIMissingForNDaysPopup) {
    type.Base<UIPopupWindow>();
    type.Field("layout", &UIMissingForNDaysPopup::layout);
}

std::string UIMissingForNDaysPopup::PackName() const { return FormatText("MissingFor{0}DaysGifts", rewardDay); }

void UIMissingForNDaysPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    if (gift) return;   // it is open already
    ProductsPackStorage* packs = GameController::Instance()->ProductPackStorage();
    auto* pack = packs ? packs->GetPack<Products::WeightedProductsPack>(PackName()) : nullptr;
    if (!pack) return Log::Error("There is no pack {}", PackName());
    gift = pack->WeightedProducts().GetRandomWeightedItem();
    Products::UIBaseProduct* original = gift->Source()->GetUI();
    if (!original || !layout) return;
    view = Clone(original, layout.Get());
    view->object->SetActive(true);
    view->SetOrigin(gift);
}

void UIMissingForNDaysPopup::CloseWindow() {
    if (auto taken = std::exchange(gift, nullptr)) {
        taken->Use();
        taken->Track(Products::kGranted);
        auto* currency = dynamic_cast<Products::CurrencySource*>(taken->Source());
        if (auto* analytics = AnalyticsController::Instance(); analytics && currency) analytics->TrackCoinsReceived(taken->Count(), {"missing_days", "location"});
        StorageController::Instance()->SaveAll(false);
        if (view) GameObjectExtensions::SendToCounter(view);
    }
    const bool wasOpen = IsWindowVisible();
    UIPopupWindow::CloseWindow();
    if (!wasOpen || World::Current().random.Below(3) > 0) return;
    if (auto* word = FindWindow<UILostConnectionPopup>(UIConstants::POPUP_LOST_CONNECTION)) word->OpenPopupMissingForNDaysTooltip({});
}
