#include "game/economy/bank/IAPHistory.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GameScenes.h"
#include "game/economy/bank/IAPData.h"
#include "game/economy/bank/IAPProductsStorage.h"
#include "game/economy/bank/IapController.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/save/StorageController.h"

DESCRIBE(IAPHistory::IAPHistoryItem) {
    type.Fields<&IAPHistory::IAPHistoryItem::ProductKey, &IAPHistory::IAPHistoryItem::PurchaseCount,
                &IAPHistory::IAPHistoryItem::LastPurchaseUnixTime, &IAPHistory::IAPHistoryItem::OfferVersion,
                &IAPHistory::IAPHistoryItem::sceneName>();
}
DESCRIBE(IAPHistory::IAPHistoryViewedOffer) {
    type.Fields<&IAPHistory::IAPHistoryViewedOffer::Id, &IAPHistory::IAPHistoryViewedOffer::OfferVersion>();
}
DESCRIBE(IAPHistory) {
    type.Fields<&IAPHistory::_itemsList, &IAPHistory::_viewedOffersList, &IAPHistory::_firstLaunchUnixTime,
                &IAPHistory::TotalMoneySpent, &IAPHistory::LastPurchaseUnixTime, &IAPHistory::DepositsBeforeLevel,
                &IAPHistory::DepositsOnLvl, &IAPHistory::Gross, &IAPHistory::LastDepositValue,
                &IAPHistory::MaxDepositValue, &IAPHistory::GrantedOrders>();
}
DESCRIBE(IAPData) { type.Field<&IAPData::IAPHistory>(); }

IAPHistory::IAPHistory() : _firstLaunchUnixTime(DateTimeUtils::GetCurrentTime()) {}

// --- purchases

void IAPHistory::AddNewPurchase(const std::string& productKey, float moneySpent, int offerVersion, bool save) {
    AddItem(productKey, DateTimeUtils::GetCurrentTime(), offerVersion);
    LastDepositValue = moneySpent;
    TotalMoneySpent += moneySpent;
    MaxDepositValue = std::max(MaxDepositValue, moneySpent);
    for (const IAPHistoryItem& item : _itemsList) LastPurchaseUnixTime = std::max(LastPurchaseUnixTime, item.LastPurchaseUnixTime);
    if (save) StorageController::Instance()->SaveAll(false);
}

// The park and the levels count each for itself.
void IAPHistory::AddItem(const std::string& productKey, int time, int offerVersion) {
    const std::string scene = GameScenes::Current();
    auto found = std::ranges::find_if(_itemsList, [&](const IAPHistoryItem& item) { return item.ProductKey == productKey && item.sceneName == scene; });
    if (found == _itemsList.end()) found = _itemsList.insert(found, {productKey, 0, time, offerVersion, scene});
    ++found->PurchaseCount;
    found->LastPurchaseUnixTime = std::max(found->LastPurchaseUnixTime, time);
    found->OfferVersion = std::max(found->OfferVersion, offerVersion);

    const IapController* store = IapController::Instance();
    const bool fromLevel = store && store->CurrentSourceTypeIDConst && store->CurrentSourceTypeIDConst->key == "match3";
    const IAPProduct* product = fromLevel ? store->GetProduct(productKey) : nullptr;
    if (product) Gross += product->PriceUSD;
    ++(fromLevel && scene == GameScenes::LEVEL ? DepositsOnLvl : DepositsBeforeLevel);
}

bool IAPHistory::IsProductPurchased(const IAPProduct* product) const {
    if (!product || !product->IsOfferProduct || _itemsList.empty()) return false;
    int version = -1;
    for (const IAPHistoryItem& item : _itemsList)
        if (item.ProductKey == product->HistoryKey) version = std::max(version, item.OfferVersion);
    return version >= product->OfferVersion;
}

int IAPHistory::GetProductPurchasesCount(const IAPProduct& product) const {
    auto found = std::ranges::find(_itemsList, product.Key, &IAPHistoryItem::ProductKey);
    return found == _itemsList.end() ? 0 : found->PurchaseCount;
}

static int WholeDaysSince(int time) { return std::max(DateTimeUtils::SecondsSince(time), 0) / DateTimeUtils::SECONDS_IN_DAY; }
int IAPHistory::GetDaysWithoutPurchase() const { return WholeDaysSince(std::max(LastPurchaseUnixTime, _firstLaunchUnixTime)); }
int IAPHistory::GetDaysFromFirstLaunch() const { return WholeDaysSince(_firstLaunchUnixTime); }

bool IAPHistory::ForgetGranted(const std::string& order) { return std::erase(GrantedOrders, order) > 0; }

// --- offers

void IAPHistory::AddOfferView(const ISpecialOffer& offer) { AddOfferView(offer.Id(), offer.OfferVersion()); }
void IAPHistory::AddOfferView(const std::string& id, int offerVersion) {
    auto found = std::ranges::find(_viewedOffersList, id, &IAPHistoryViewedOffer::Id);
    if (found == _viewedOffersList.end()) _viewedOffersList.push_back({id, offerVersion});
    else found->OfferVersion = std::max(found->OfferVersion, offerVersion);
}

bool IAPHistory::IsOfferViewed(const ISpecialOffer& offer) const { return IsOfferViewed(offer.Id(), offer.OfferVersion()); }
bool IAPHistory::IsOfferViewed(std::string_view id, int offerVersion) const {
    return std::ranges::any_of(_viewedOffersList, [&](const IAPHistoryViewedOffer& offer) { return offer.Id == id && offer.OfferVersion >= offerVersion; });
}
