#pragma once

#include "game/economy/offers/SpecialOffer.h"

// Costs coins, or nothing: then it is a gift.
class GameSpecialOffer : public SpecialOffer {
 public:
    int PreviousPrice = 0, Price = 0;

    void InitByJSON(const Json& json) override;
    bool IsAvailableOnLocation(SpecialOfferLocation location) const override;   // until it was seen
    void Use() override;
    std::string GetLocalizedOldPriceText() const override { return std::to_string(PreviousPrice); }
    std::string GetLocalizedNewPriceText() const override { return std::to_string(Price); }
};
