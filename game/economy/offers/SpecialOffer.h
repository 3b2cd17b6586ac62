#pragma once

#include <memory>
#include <string>

#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/products/RewardsList.h"

class Json;

// One entry of the list of offers. What the player has seen and bought of it stands in his purchase history.
class SpecialOffer : public ISpecialOffer {
 public:
    std::string AssetName;                         // of its SpecialOfferSO, which says how it is shown
    int StartTime = 0, EndTime = 0;                // 0: it does not end

    // Throws what is wrong with the entry.
    static std::unique_ptr<SpecialOffer> CreateSpecialOfferByJSON(const Json& json);
    virtual void InitByJSON(const Json& json);

    int Priority() const override { return priority; }
    const ::RewardsList& RewardsList() const override { return rewards; }
    SpecialOfferLocation LocationFlags() const override { return locationFlags; }
    bool OneTimePurchase() const override { return oneTimePurchase; }
    const std::string& Id() const override { return id; }
    int OfferVersion() const override { return offerVersion; }
    int Percent() const override { return percent; }
    bool Expired() const override { return expired; }
    bool IsTimedOffer() const override { return EndTime > 0; }
    int GetSecondsLeft() const override;
    std::string GetLocalizedOldPriceText() const override { return "old"; }
    std::string GetLocalizedNewPriceText() const override { return "new"; }
    virtual std::string GetPercentText() const;
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;   // not past its end, whoever asks

    void RecalculateExpired() { expired = IsPastEnd(); }
    bool CheckExpiredNow();                        // true once

 private:
    bool IsPastEnd() const { return IsTimedOffer() && GetSecondsLeft() <= 0; }

    std::string id;
    ::RewardsList rewards;
    SpecialOfferLocation locationFlags = SpecialOfferLocation::None;
    int percent = 0, offerVersion = 0, priority = 0;
    bool oneTimePurchase = false, expired = false;
};
