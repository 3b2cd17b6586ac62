#include "game/economy/offers/SpecialOffer.h"

#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "game/core/DateTimeUtils.h"
#include "game/economy/bank/CurrencyType.h"
#include "game/economy/offers/CombinedSpecialOffer.h"
#include "game/economy/offers/GameSpecialOffer.h"
#include "game/economy/offers/OfferReading.h"

static std::unique_ptr<SpecialOffer> Make(CurrencyType type, const Json& json) {
    if (type == CurrencyType::Group) return std::make_unique<CombinedSpecialOffer>();
    if (type == CurrencyType::GameMoney) return std::make_unique<GameSpecialOffer>();
    if (json["segments"].Size() > 0) return std::make_unique<AdvancedStoreSpecialOffer>();
    return std::make_unique<StoreSpecialOffer>();
}

std::unique_ptr<SpecialOffer> SpecialOffer::CreateSpecialOfferByJSON(const Json& json) {
    auto offer = Make(CurrencyTypeExtensions::GetCurrencyType(OfferReading::Text(json["type"], "type")), json);
    offer->InitByJSON(json);
    return offer;
}

void SpecialOffer::InitByJSON(const Json& json) {
    id = OfferReading::Text(json["id"], "id");
    rewards = ::RewardsList(json["rewards"]);
    AssetName = json["asset"].AsText();
    locationFlags = OfferReading::Location(json["location"]);
    percent = json["percent"].AsInt();
    oneTimePurchase = json["purchase"].AsText() == "one-time";
    offerVersion = json["reset"].AsInt();
    priority = json["priority"].AsInt();
    StartTime = OfferReading::Seconds(json["start"]);
    EndTime = OfferReading::Seconds(json["end"]);
    RecalculateExpired();
}

int SpecialOffer::GetSecondsLeft() const { return DateTimeUtils::SecondsUntil(EndTime); }
std::string SpecialOffer::GetPercentText() const { return FormatText("{0}%", percent); }

bool SpecialOffer::IsAvailableOnLocation(SpecialOfferLocation location) const {
    return (static_cast<int>(location) & static_cast<int>(locationFlags)) != 0 && !IsPastEnd();
}

bool SpecialOffer::CheckExpiredNow() {
    if (expired) return false;
    RecalculateExpired();
    return expired;
}
