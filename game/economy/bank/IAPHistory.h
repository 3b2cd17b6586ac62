#pragma once

#include <string>
#include <string_view>
#include <vector>

class IAPProduct;
class ISpecialOffer;

// What the player has bought for money, and which offers he has seen.
struct IAPHistory {
    struct IAPHistoryItem {
        std::string ProductKey;
        int PurchaseCount = 0;
        int LastPurchaseUnixTime = 0;
        int OfferVersion = 0;
        std::string sceneName;
    };
    struct IAPHistoryViewedOffer {
        std::string Id;
        int OfferVersion = 0;
    };

    IAPHistory();   // its first launch is now

    float TotalMoneySpent = 0;   // dollars
    int LastPurchaseUnixTime = 0;
    int DepositsBeforeLevel = 0;
    int DepositsOnLvl = 0;
    float Gross = 0;
    float LastDepositValue = 0;
    float MaxDepositValue = 0;

    void AddNewPurchase(const std::string& productKey, float moneySpent, int offerVersion, bool save);
    bool IsProductPurchased(const IAPProduct* product) const;       // in its version; only what an offer sells can be
    int GetProductPurchasesCount(const IAPProduct& product) const;   // spare
    bool IsDepositor() const { return !_itemsList.empty(); }
    int GetDaysWithoutPurchase() const;                             // a player who never paid counts from his first launch
    int GetDaysFromFirstLaunch() const;
    int FirstLaunchUnixTime() const { return _firstLaunchUnixTime; }   // spare
    void SetFirstLaunchUnixTime(int time) {   // spare
        if (time > 0) _firstLaunchUnixTime = time;
    }

    void AddOfferView(const ISpecialOffer& offer);
    void AddOfferView(const std::string& id, int offerVersion);
    bool IsOfferViewed(const ISpecialOffer& offer) const;
    bool IsOfferViewed(std::string_view id, int offerVersion) const;

    // Paid orders whose goods are in this save, until they are struck off the list of orders, too.
    void AddGranted(const std::string& order) { GrantedOrders.push_back(order); }
    bool ForgetGranted(const std::string& order);                   // false when it was not there

 private:
    friend struct Description;
    void AddItem(const std::string& productKey, int time, int offerVersion);

    std::vector<std::string> GrantedOrders;
    std::vector<IAPHistoryItem> _itemsList;
    std::vector<IAPHistoryViewedOffer> _viewedOffersList;
    int _firstLaunchUnixTime;
};
