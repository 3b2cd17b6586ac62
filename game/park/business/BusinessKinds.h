#pragma once

#include "game/park/business/BusinessItem.h"

class RandomGameObject;

// What the stands of the park earn, and when.
namespace Business {

// Ready so many seconds after it was placed or emptied. The time goes on while the player is away.
class TimedBusinessItem : public BusinessItem {
 public:
    int startTime = 0;        // by the game's clock
    std::vector<int> time;    // seconds, for each level

    int GetTime() const { return AtLevel(time); }
    int GetLeftTime();        // below zero once it is ready
    bool Ready() override { return state == State::Built && GetLeftTime() <= 0; }
    void OnBuildAction() override;
};

class TimedCurrencyBusiness : public TimedBusinessItem {
 public:
    SoftCurrencyType incomeCurrencyType = SoftCurrencyType::Coins;
    std::vector<int> income;  // for each level

    void GetIncome();
    SoftCurrencyType Earns() const override { return incomeCurrencyType; }
    void Action() override { GetIncome(), BusinessItem::Action(); }
    int CoinsEachTime() const override { return incomeCurrencyType == SoftCurrencyType::Coins ? AtLevel(income) : 0; }
    std::string GetCloudInfo() override;
    std::string Describe(const std::string& words) const override;
    std::string DescribeNextLevel() const override;
};

// Is there to be played with, and then rests for its time. Spare: no stand is of this kind.
class TimedActionBusiness : public TimedBusinessItem {
 public:
    void Action() override;
};

// Gives one heart each time.
class LivesTimedActionBusiness : public TimedBusinessItem {
 public:
    void Action() override;
    bool GivesAtOnce() override;
    std::string Describe(const std::string& words) const override;
    std::string DescribeNextLevel() const override;
};

// Shows a film and has a present for it, or one more for each level. The first one runs as soon as the tent stands.
class AdsTimedActionBusiness : public TimedBusinessItem {
 public:
    int taken = 0;            // presents of the last film that are the player's; the others wait for him

    bool Ready() override;
    void Action() override { OfferFilm("Business_tab"); }
    bool GivesAtOnce() override { return false; }
    void OfferFilm(const std::string& placement);
    std::string GetCloudInfo() override;
    std::string Describe(const std::string& words) const override;
    std::string DescribeNextLevel() const override;
    void OnBuildAction() override {}

 private:
    void OnAccepted(const std::string& placement);
    void GiveOne();
    void Rest();
    RandomGameObject* Posters() const;   // none while it does not stand
};

// Ready so many times on each day of the device's calendar.
class DailyBusinessItem : public BusinessItem {
 public:
    int day = 0;              // to which the count belongs: 20260504
    int counter = 0;
    int maxCount = 0;

    bool Ready() override;
};

// To be played with, so many times. Spare as well.
class DailyActionBusiness : public DailyBusinessItem {
 public:
    void Action() override;
};

class DailyCurrencyBusiness : public DailyBusinessItem {
 public:
    SoftCurrencyType incomeCurrencyType = SoftCurrencyType::Coins;
    std::vector<int> income;  // for each level

    void GetIncome();
    SoftCurrencyType Earns() const override { return incomeCurrencyType; }
    void Action() override { GetIncome(), BusinessItem::Action(); }
    int CoinsEachTime() const override { return incomeCurrencyType == SoftCurrencyType::Coins ? AtLevel(income) : 0; }
    std::string GetCloudInfo() override;
    std::string Describe(const std::string& words) const override;
    std::string DescribeNextLevel() const override;
};

}   // namespace Business
