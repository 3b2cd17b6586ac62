#pragma once

#include <string>
#include <vector>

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

    bool IsDepositor() const { return !_itemsList.empty(); }
    int FirstLaunchUnixTime() const { return _firstLaunchUnixTime; }

 private:
    friend struct Description;
    std::vector<IAPHistoryItem> _itemsList;
    std::vector<IAPHistoryViewedOffer> _viewedOffersList;
    int _firstLaunchUnixTime;
};
