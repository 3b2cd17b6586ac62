#pragma once

#include <string>

class IAPProduct;
class RewardsList;

// Where an offer can come up. A place of the game asks with its own flags; one in common is enough.
enum class SpecialOfferLocation {
    None = 0,
    Default = 1,
    Game = 2,
    Bank = 4,
    NoLives = 8,
    DefaultOrNoLives = 9,
    BankBoosters = 22,
    BankPack = 50,
    BankPackOrNoLives = 58,
};

// Something that is offered for a while: a whole offer, or one pack of several.
class ISpecialOffer {
 public:
    virtual ~ISpecialOffer() = default;
    virtual int Priority() const = 0;
    virtual const ::RewardsList& RewardsList() const = 0;
    virtual SpecialOfferLocation LocationFlags() const = 0;
    virtual bool OneTimePurchase() const = 0;
    virtual const std::string& Id() const = 0;
    virtual int OfferVersion() const = 0;        // a higher one makes it new for everybody
    virtual int Percent() const = 0;             // cheaper than usual
    virtual bool Expired() const = 0;
    virtual bool IsAvailableOnLocation(SpecialOfferLocation location) const = 0;
    virtual void Use() = 0;                      // the player wants it
    virtual std::string GetLocalizedOldPriceText() const = 0;
    virtual std::string GetLocalizedNewPriceText() const = 0;
    virtual bool IsTimedOffer() const = 0;
    virtual int GetSecondsLeft() const = 0;      // below zero once past
};

// An offer that the store sells like any other product.
class ISpecialOfferProduct {
 public:
    virtual ~ISpecialOfferProduct() = default;
    virtual const std::string& GetProductKey() const = 0;
    virtual const std::string& GetHistoryKey() const = 0;
    virtual const ::RewardsList& GetRewardList() const = 0;
    virtual float GetUSDPrice() const = 0;
    virtual const std::string& GetMobileStoreKey() const = 0;
    virtual int GetOfferVersion() const = 0;
    virtual IAPProduct* GetIAPProduct() const = 0;
    virtual const std::string& GetPreviousProductKey() const = 0;
};
