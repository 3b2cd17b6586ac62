#include "game/economy/gifts/UIRewardTooltipPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIRewardTooltipPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIRewardTooltipPopup::prefabs, &UIRewardTooltipPopup::giftTemplate, &UIRewardTooltipPopup::container,
                &UIRewardTooltipPopup::window_base>();
}

void UIRewardTooltipPopup::CreateWindow() {
    uiGiftsPool = std::make_unique<ObjectsPool<Products::UITooltipProduct>>(giftTemplate, container);
    giftTemplate->object->SetActive(false);
    UIPopupWindow::CreateWindow();
}

void UIRewardTooltipPopup::SetData(const std::vector<std::shared_ptr<Products::BaseProduct>>& products, Vec3 position) {
    for (; !activeUiGifts.empty(); activeUiGifts.pop_back()) {
        activeUiGifts.back()->object->SetActive(false);
        uiGiftsPool->Push(activeUiGifts.back());
    }
    window_base->SetPosition(position);
    for (auto& product : products) {
        Products::UITooltipProduct* line = uiGiftsPool->Pop();
        activeUiGifts.push_back(line);
        line->SetOrigin(product, GiftPrefab(*product));
        line->object->SetActive(true);
    }
}

SceneObject* UIRewardTooltipPopup::GiftPrefab(const Products::BaseProduct& given) const {
    auto* product = dynamic_cast<const Products::Product*>(&given);
    const std::string id = product && product->Source() ? product->Source()->Id() : "";
    for (auto& prefab : prefabs)
        if (prefab && id.find(prefab->name) != std::string::npos) return prefab;
    return prefabs.empty() ? nullptr : prefabs.front().Get();
}
