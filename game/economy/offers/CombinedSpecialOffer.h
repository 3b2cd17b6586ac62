#pragma once

#include <memory>
#include <vector>

#include "game/economy/offers/StoreSpecialOffer.h"

class CombinedSpecialOffer;

// One pack of several that are offered together. When it comes up is the whole offer's matter.
class SpecialOfferMiniPack : public ISpecialOffer, public ISpecialOfferProduct {
 public:
    SpecialOfferMiniPack(const CombinedSpecialOffer& parrentOffer, std::string id, const Json& json);

    int Priority() const override;
    const ::RewardsList& RewardsList() const override { return rewards; }
    SpecialOfferLocation LocationFlags() const override;
    bool OneTimePurchase() const override;
    const std::string& Id() const override { return id; }
    int OfferVersion() const override;
    int Percent() const override { return percent; }
    bool Expired() const override { return false; }
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;
    bool IsTimedOffer() const override { return false; }
    int GetSecondsLeft() const override { return 1; }
    std::string GetLocalizedOldPriceText() const override { return product.OldPriceText(); }
    std::string GetLocalizedNewPriceText() const override { return product.NewPriceText(); }
    void Use() override { product.Buy(); }
    bool IsInitialized() const;
    bool IsSoldOut() const;

    const std::string& GetProductKey() const override { return product.ProductKey; }
    const std::string& GetHistoryKey() const override { return product.ProductKey; }
    const ::RewardsList& GetRewardList() const override { return rewards; }
    float GetUSDPrice() const override { return product.Price; }
    const std::string& GetMobileStoreKey() const override { return product.StoreKey; }
    int GetOfferVersion() const override { return OfferVersion(); }
    IAPProduct* GetIAPProduct() const override { return product.Find(); }
    const std::string& GetPreviousProductKey() const override { return product.PreviousProductKey; }

 private:
    const CombinedSpecialOffer& parrentOffer;
    std::string id;
    ::RewardsList rewards;
    int percent = 0;
    StoreOfferProduct product;
};

// Several packs for real money in one window.
class CombinedSpecialOffer : public SpecialOffer {
 public:
    std::vector<std::unique_ptr<SpecialOfferMiniPack>> miniPacks;

    void InitByJSON(const Json& json) override;
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;
    void Use() override {}                         // its packs are bought one by one
    std::string GetPercentText() const override { return "!!!"; }
};
