#pragma once

#include "game/core/ObjectsPool.h"
#include "game/economy/products/ProductViews.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

// Tells what a reward holds, beside the thing that was touched.
class UIRewardTooltipPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_REWARD_TOOLTIP;

    std::vector<Ref<SceneObject>> prefabs;       // pictures of things, by their names
    Ref<Products::UITooltipProduct> giftTemplate;
    Ref<SceneObject> container, window_base;

    void SetData(const std::vector<std::shared_ptr<Products::BaseProduct>>& products, Vec3 position);
    SceneObject* GiftPrefab(const Products::BaseProduct& product) const;
    void CreateWindow() override;

 private:
    std::unique_ptr<ObjectsPool<Products::UITooltipProduct>> uiGiftsPool;
    std::vector<Ref<Products::UITooltipProduct>> activeUiGifts;
};
