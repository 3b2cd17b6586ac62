/*
 * Fills the boxes of the layout with random products at each opening and lets the player take one
 * of them. A touch or the escape key leads to Choose, which locks the boxes, grants the product
 * and saves, and only then has the box open. The box's callback closes the window. isChosen holds
 * the choice to one for each opening.
 */
#include "game/publisher/adverts/UIAdvertisementPopup.h"

#include <utility>

#include "engine/base/Describe.h"
#include "game/analytics/AnalyticsController.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/ProductsPack.h"
#include "game/publisher/adverts/AdvertisementManager.h"
#include "game/save/StorageController.h"

DESCRIBE(UIAdvertisementPopup) {
    type.Base<UIPopupWindow>();
    type.Field("layout", &UIAdvertisementPopup::layout);
}

std::vector<UIAnimatedProduct*> UIAdvertisementPopup::Gifts() const {
    std::vector<UIAnimatedProduct*> boxes;
    for (SceneObject* child : layout->Children())
        if (auto* box = child->Get<UIAnimatedProduct>()) boxes.push_back(box);
    return boxes;
}

// The placement is stored after the base call. That is early enough, as only ApplyGift reads it,
// once a box is chosen.
void UIAdvertisementPopup::OpenPopup(const std::string& newPlacement, Callback callback, bool queue) {
    UIPopupWindow::OpenPopup(std::move(callback), queue);
    placement = newPlacement;
}

void UIAdvertisementPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    isChosen = false;
    for (UIAnimatedProduct* box : Gifts()) InitGift(*box);
}

// Two boxes may hold the same.
void UIAdvertisementPopup::InitGift(UIAnimatedProduct& box) {
    Products::WeightedProductsPack* pack = AdvertisementManager::Instance()->Rewards();
    box.Clear();
    // Without a pack the box stays empty: it can still be chosen and opened, but ApplyGift then
    // grants nothing.
    box.Origin = pack ? pack->WeightedProducts().GetRandomWeightedItem() : nullptr;
    box.object->SetActive(true);
    box.giftButton->isInteractable = true;
    // This runs at each opening, so the listener of the last one must go, or they would pile up on
    // the button.
    box.giftButton->onClick.listeners.Clear();
    box.giftButton->onClick.Add(this, [this, chosen = Ref(&box)] { Choose(*chosen); });
    box.callback = [this](UIAnimatedProduct&) { OnGiftCallback(); };
    box.CloseGift();
}

void UIAdvertisementPopup::Choose(UIAnimatedProduct& box) {
    // Visibility is tested first, so a touch on a hidden window does not use up the one choice.
    if (!IsWindowVisible() || std::exchange(isChosen, true)) return;
    for (UIAnimatedProduct* each : Gifts()) each->giftButton->isInteractable = false;
    // Granting and saving come before the opening is played, so the gift does not depend on the
    // animation reaching its end.
    ApplyGift(box);
    box.OnGiftClick();
}

static void TrackGift(const Products::Product& gift) {
    AnalyticsController* analytics = AnalyticsController::Instance();
    if (!analytics) return;
    if (dynamic_cast<Products::CurrencySource*>(gift.Source())) analytics->TrackCoinsReceived(gift.Count(), {"gift", "ads"});
    analytics->TrackAd({"Coins", true, gift.Source()->ProductName(), gift.Count(), "match3_end_lives", StorageController::Instance()->IAPHistory().IsDepositor()});
}

// It is the player's with the touch; that it opens and flies is for the eye.
void UIAdvertisementPopup::ApplyGift(UIAnimatedProduct& box) {
    if (!box.Origin) return;
    box.Origin->Use();
    box.Origin->Track(Products::kGranted, placement);
    TrackGift(*box.Origin);
    AdvertisementManager::Instance()->OnGiftTaken.RaiseAndClear();
    StorageController::Instance()->SaveAll(false);
    GameObjectExtensions::HideFromCounter(*box.Origin);
}

void UIAdvertisementPopup::OnGiftCallback() {
    for (UIAnimatedProduct* box : Gifts()) box->callback = nullptr;
    CloseWindow(PopupCallbackParameters{});
}

// Escape takes the first box by way of Choose, under the same guard as a touch. While the window
// is still opening, or has no boxes, the key does nothing.
void UIAdvertisementPopup::TryCloseWindowByEscapeButton() {
    const auto boxes = Gifts();
    if (IsWindowCompletelyOpen() && !boxes.empty()) Choose(*boxes.front());
}
