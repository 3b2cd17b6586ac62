#pragma once

#include <vector>

#include "game/economy/offers/SpecialOffer.h"

class OfferSegment;

// What an offer for real money sells, and the product of the store that it stands in for.
struct StoreOfferProduct {
    std::string ProductKey, StoreKey, PreviousProductKey;
    float Price = 0;                               // dollars

    void InitByJSON(const Json& json);
    IAPProduct* Find() const { return Find(ProductKey); }
    std::string OldPriceText() const;
    std::string NewPriceText() const;
    void Buy() const;

 private:
    static IAPProduct* Find(const std::string& key);
};

class StoreSpecialOffer : public SpecialOffer, public ISpecialOfferProduct {
 public:
    StoreOfferProduct product;

    void InitByJSON(const Json& json) override;
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;
    void Use() override { product.Buy(); }
    std::string GetLocalizedOldPriceText() const override { return product.OldPriceText(); }
    std::string GetLocalizedNewPriceText() const override { return product.NewPriceText(); }

    const std::string& GetProductKey() const override { return product.ProductKey; }
    const std::string& GetHistoryKey() const override { return product.ProductKey; }
    const ::RewardsList& GetRewardList() const override { return RewardsList(); }
    float GetUSDPrice() const override { return product.Price; }
    const std::string& GetMobileStoreKey() const override { return product.StoreKey; }
    int GetOfferVersion() const override { return OfferVersion(); }
    IAPProduct* GetIAPProduct() const override { return product.Find(); }
    const std::string& GetPreviousProductKey() const override { return product.PreviousProductKey; }
};

// For some kinds of players only.
class AdvancedStoreSpecialOffer : public StoreSpecialOffer {
 public:
    std::string currentSegmentOfferID() const;     // of the kind that this player is; empty when he is none of them
    void InitByJSON(const Json& json) override;
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;

 private:
    std::vector<OfferSegment*> _segments;          // the controller's
};
