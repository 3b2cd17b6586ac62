#pragma once

#include "game/core/BoosterType.h"
#include "game/core/SoftCurrencyType.h"
#include "game/economy/products/ProductSource.h"

// What the player can be given outside of a level.
namespace Products {

class BoosterSource : public ProductSource {
 public:
    ::BoosterType m_BoosterType{};
    Ref<ProductSource> m_WhileLocked;   // given in its place before the level from which it is there
    ::BoosterType BoosterType() const { return m_BoosterType; }
    ProductSource* ForNow() override;
    void DoAction(int count) override;
};

class CurrencySource : public ProductSource {
 public:
    SoftCurrencyType m_CurrencyType{};
    SoftCurrencyType CurrencyType() const { return m_CurrencyType; }
    void DoAction(int count) override;
};

// Hearts; with all of them there it says so and gives none.
class LivesSource : public ProductSource {
 public:
    bool CanBeDone() override;
    void DoAction(int count) override;
};

// So many seconds in which no heart is lost.
class InfinityLivesSource : public ProductSource {
 public:
    void DoAction(int count) override;
};

}   // namespace Products
