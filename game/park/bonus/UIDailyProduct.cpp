#include "game/park/bonus/UIDailyProduct.h"

#include "engine/base/Describe.h"

DESCRIBE(UIDailyProduct) { type.Base<UIAnimatedProduct>(); }

void UIDailyProduct::Put(const std::shared_ptr<Products::Product>& product) {
    if (Origin != product) Clear();
    Origin = product;
    Spawn();
    animController->SetBool(OPENED_GIFT_ANIMATION, false);
    CloseGift();
}

void UIDailyProduct::ShowOpened() { animController->SetBool(OPENED_GIFT_ANIMATION, true); }
