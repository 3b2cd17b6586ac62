#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "game/core/BoosterType.h"

// What a purchase gives, as the catalogue and the offers write it: [{"id": "BoosterHammer", "amount": 2}].
enum class RewardType {
    Coins = 0, BoosterHammer = 1, BoosterTwoBombs = 2, BoosterLightning = 3, BoosterDynamiteAndLightning = 4,
    LivesRefill = 5, OneLiveRefill = 6, RandomCoins = 7, Lives = 8, UnlimitedLives = 9
};

class BaseReward {
 public:
    explicit BaseReward(int amount) : _amount(amount) {}
    virtual ~BaseReward() = default;

    virtual void ReceiveReward() = 0;
    virtual std::string GetUIPrefabName() const = 0;              // of what shows it
    virtual std::string GetUIPrefabNameSpecialOffers() const { return GetUIPrefabName(); }
    virtual std::string GetUIText() const { return _amount < 2 ? "" : std::to_string(_amount); }   // spare
    int GetAmount() const { return _amount; }

    static std::unique_ptr<BaseReward> CreateRewardByType(RewardType type, int amount);

 protected:
    int _amount;
};

class CoinsReward : public BaseReward {
 public:
    using BaseReward::BaseReward;
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override { return "coins"; }
};

class BoosterReward : public BaseReward {
 public:
    BoosterReward(BoosterType type, int amount) : BaseReward(amount), _boosterType(type) {}
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override;
    std::string GetUIPrefabNameSpecialOffers() const override { return "booster_" + GetUIPrefabName(); }
    BoosterType GetBoosterType() const { return _boosterType; }

 private:
    BoosterType _boosterType;
};

class LivesRefillReward : public BaseReward {   // all hearts, whatever the amount
 public:
    using BaseReward::BaseReward;
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override { return "lives_refill"; }
};

class OneLiveRefillReward : public BaseReward {
 public:
    using BaseReward::BaseReward;
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override { return "oneliverefill"; }
};

// Its bounds never come with a catalogue: it gives nothing and nobody shows it.
class RandomCoinsReward : public BaseReward {
 public:
    using BaseReward::BaseReward;
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override { return ""; }

 private:
    int _minCoins = 0, _maxCoins = 0;
};

class UnlimitedLivesReward : public BaseReward {
 public:
    using BaseReward::BaseReward;
    void ReceiveReward() override;
    std::string GetUIPrefabName() const override { return "unlimitedlives"; }
    static std::string GetLeftTime(int seconds);   // "2 h", below an hour "30 min"; empty below zero
};

// What comes with something that is sold, as the shop's table writes it. New presents are a ProductsPack.
class RewardsList {
 public:
    std::vector<std::shared_ptr<BaseReward>> Rewards;

    RewardsList() = default;
    explicit RewardsList(const Json& rewards);     // throws at the first mistake: no list is half read
    void ReceiveAllRewards() const;
    CoinsReward* GetCoinsReward() const;           // the first one; none without coins
};
