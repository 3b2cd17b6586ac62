#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/park/business/BusinessItem.h"

// All stands of the park, as designers describe them.
namespace Business {

struct BusinessNode {
    virtual ~BusinessNode() = default;
    virtual std::unique_ptr<BusinessItem> GetBuilding() const { return nullptr; }

    std::string businessName;
    int maxLvl = 0;
    int price = 0;
    BusinessItem::BuildType buildType = BusinessItem::BuildType::Big;
    BusinessItem::Type type = BusinessItem::Type::Food;
    SoftCurrencyType currencyType = SoftCurrencyType::Coins;
    BusinessItem::State state = BusinessItem::State::Locked;   // until a save says otherwise
    std::vector<std::shared_ptr<UpgradableItemWithConditions>> upgrades;

 protected:
    template <class T>
    std::unique_ptr<T> Make() const {
        auto item = std::make_unique<T>();
        Fill(*item);
        return item;
    }

 private:
    void Fill(BusinessItem& item) const;
};

struct TimedBusinessNode : BusinessNode {
    std::vector<int> time;     // seconds, for each level
};
struct TimedCurrencyBusinessNode : TimedBusinessNode {
    SoftCurrencyType incomeCurrencyType = SoftCurrencyType::Coins;
    std::vector<int> income;   // for each level
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};
struct TimedActionBusinessNode : TimedBusinessNode {
    Ref<Sprite> storeIcon;
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};
struct LivesTimedActionBusinessNode : TimedBusinessNode {
    Ref<Sprite> storeIcon;
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};
struct AdsTimedActionBusinessNode : TimedBusinessNode {
    Ref<Sprite> storeIcon;
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};
struct DailyActionBusinessNode : BusinessNode {
    int maxCount = 0;          // times a day
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};
struct DailyCurrencyBusinessNode : BusinessNode {
    int maxCount = 0;
    SoftCurrencyType incomeCurrencyType = SoftCurrencyType::Coins;
    std::vector<int> income;
    std::unique_ptr<BusinessItem> GetBuilding() const override;
};

class BusinessSettings : public Asset {
 public:
    std::string upgradeFUEKey = "upgrade_business";
    std::string buildingFUEName = "HotDogBus";
    std::string questIDToUnlockBusiness = "Tut7StartNewDay";
    std::vector<std::shared_ptr<BusinessNode>> businessList;   // in the order in which the player sees them

    void SetBusinessItems(std::vector<std::unique_ptr<BusinessItem>>& items) const;
};

}   // namespace Business
