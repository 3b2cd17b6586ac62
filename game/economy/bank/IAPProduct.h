#pragma once

#include <optional>
#include <string>

#include "game/economy/products/RewardsList.h"

// Something that is sold for real money.
class IAPProduct {
 public:
    std::string Key;               // also that of its pay point
    std::string HistoryKey;        // under which purchases are counted
    ::RewardsList RewardsList;
    float PriceUSD = 0;            // for statistics; the player sees GetPrice
    int OfferVersion = 0;
    bool IsOfferProduct = false;
    std::string PreviousKey;       // what an offer stands in for

    virtual ~IAPProduct() = default;
    virtual bool IsProductInitialized() const { return true; }
    virtual float GetPrice() const;
    virtual std::string GetCurrency() const;
    std::string GetPriceText() const;              // "0.99 USD"
    int GetTotalCoinsValue() const;
    void SetAsOfferProduct(bool value) { IsOfferProduct = value; }
};

// The same with its names at the phones' own stores. Those are never asked in this edition, so that it has no record there.
class IAPMobileProduct : public IAPProduct {
 public:
    enum class StoreProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };
    struct StoreRecord {
        float localizedPrice = 0;
        std::string isoCurrencyCode;
    };

    std::string GPKey, IOSKey;
    StoreProductType ProductType = StoreProductType::Consumable;
    std::optional<StoreRecord> MobileProductData;

    bool IsProductInitialized() const override { return MobileProductData.has_value(); }
    float GetPrice() const override { return MobileProductData ? MobileProductData->localizedPrice : IAPProduct::GetPrice(); }
    std::string GetCurrency() const override { return MobileProductData ? MobileProductData->isoCurrencyCode : IAPProduct::GetCurrency(); }
};
