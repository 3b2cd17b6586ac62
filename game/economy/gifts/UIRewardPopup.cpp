#include "game/economy/gifts/UIRewardPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/save/StorageController.h"

DESCRIBE(UIRewardPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIRewardPopup::layout, &UIRewardPopup::plusLayout, &UIRewardPopup::plus, &UIRewardPopup::baseSpacing,
                &UIRewardPopup::stepSpacing>();
}

void UIRewardPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    if (!m_GiftsPack) return Log::Error("GiftsPack null");
    gifts.clear();
    const auto& products = m_GiftsPack->Products();
    for (size_t i = 0; i < products.size(); ++i) {
        Products::UIBaseProduct* original = products[i]->Source()->GetUI();
        if (!original) continue;
        Products::UIBaseProduct* view = Clone(original, layout->object);
        view->object->SetActive(true);
        view->SetOrigin(products[i]);
        gifts.push_back(view);
        if (plus && i + 1 < products.size()) Clone(plus.Get(), plusLayout->object)->SetActive(true);
    }
    const float spacing = baseSpacing - static_cast<float>(products.size()) * stepSpacing;
    layout->SetSpacing({spacing, layout->spacing().y});
    if (plusLayout) plusLayout->SetSpacing({spacing, plusLayout->spacing().y});
}

static void Empty(UIHorizontalGridLayout* row) {
    if (!row) return;
    for (SceneObject* child : std::vector(row->object->Children())) Destroy(child);
}

void UIRewardPopup::CloseWindow() {
    if (!m_GiftsPack) return UIPopupWindow::CloseWindow();
    Ref<Products::ProductsPack> pack = std::exchange(m_GiftsPack, nullptr);   // once, however often it is closed
    pack->Use();
    pack->Track(Products::kGranted);
    if (StorageController* storage = StorageController::Instance()) storage->SaveAll(true);
    for (auto& gift : gifts)
        if (gift) GameObjectExtensions::SendToCounter(gift);
    gifts.clear();
    UIPopupWindow::CloseWindow({PopupCallbackType::Accepted});
    Empty(layout);
    Empty(plusLayout);
}
