#include "game/economy/bank/IAPHistory.h"

#include "engine/base/Describe.h"
#include "game/core/DateTimeUtils.h"
#include "game/economy/bank/IAPData.h"

DESCRIBE(IAPHistory::IAPHistoryItem) {
    type.Field("ProductKey", &IAPHistory::IAPHistoryItem::ProductKey);
    type.Field("PurchaseCount", &IAPHistory::IAPHistoryItem::PurchaseCount);
    type.Field("LastPurchaseUnixTime", &IAPHistory::IAPHistoryItem::LastPurchaseUnixTime);
    type.Field("OfferVersion", &IAPHistory::IAPHistoryItem::OfferVersion);
    type.Field("sceneName", &IAPHistory::IAPHistoryItem::sceneName);
}
DESCRIBE(IAPHistory::IAPHistoryViewedOffer) {
    type.Field("Id", &IAPHistory::IAPHistoryViewedOffer::Id);
    type.Field("OfferVersion", &IAPHistory::IAPHistoryViewedOffer::OfferVersion);
}
DESCRIBE(IAPHistory) {
    type.Field("_itemsList", &IAPHistory::_itemsList);
    type.Field("_viewedOffersList", &IAPHistory::_viewedOffersList);
    type.Field("_firstLaunchUnixTime", &IAPHistory::_firstLaunchUnixTime);
    type.Field("TotalMoneySpent", &IAPHistory::TotalMoneySpent);
    type.Field("LastPurchaseUnixTime", &IAPHistory::LastPurchaseUnixTime);
    type.Field("DepositsBeforeLevel", &IAPHistory::DepositsBeforeLevel);
    type.Field("DepositsOnLvl", &IAPHistory::DepositsOnLvl);
    type.Field("Gross", &IAPHistory::Gross);
    type.Field("LastDepositValue", &IAPHistory::LastDepositValue);
    type.Field("MaxDepositValue", &IAPHistory::MaxDepositValue);
}
DESCRIBE(IAPData) { type.Field("IAPHistory", &IAPData::IAPHistory); }

IAPHistory::IAPHistory() : _firstLaunchUnixTime(DateTimeUtils::GetCurrentTime()) {}
