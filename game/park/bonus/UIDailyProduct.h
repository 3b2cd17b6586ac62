#pragma once

#include "game/economy/gifts/UIAnimatedProduct.h"

// One day's box on the notice board. It opens by itself on its day.
class UIDailyProduct : public UIAnimatedProduct {
 public:
    void Put(const std::shared_ptr<Products::Product>& product);                     // into the closed box
    void ShowOpened();                                                               // a day that was claimed
    Products::UIBaseProduct* TakeOut() { return std::exchange(gift, nullptr).Get(); }   // on its way to the player
    Routine SendGiftStart() override { co_return; }
};
