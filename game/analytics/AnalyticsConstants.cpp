#include "game/analytics/AnalyticsConstants.h"

#include "engine/base/TypeInfo.h"

AnalyticsConstants::Product AnalyticsConstants::GetProductByCurrency(SoftCurrencyType type) {
    switch (type) {
        case SoftCurrencyType::Stars: return {4, "Keys"};
        case SoftCurrencyType::Coins: return {1, "Coins"};
        case SoftCurrencyType::Materials: return {13, "Materials"};
        default: return {static_cast<int>(type), FindType(typeid(SoftCurrencyType))->EnumName(static_cast<int>(type))};
    }
}

AnalyticsConstants::Product AnalyticsConstants::GetProductByBooster(BoosterType type) {
    switch (type) {
        case BoosterType::Lightning: return {9, "BoosterLightning"};
        case BoosterType::Hammer: return {11, "BoosterHammer"};
        case BoosterType::TwoBombs: return {8, "BoosterTwoBombs"};
        case BoosterType::DynamiteAndLightning: return {10, "BoosterDynamiteAndLightning"};
        default: return {0, ""};
    }
}

int AnalyticsConstants::GetMovementSourceId(Match3Type type) {
    switch (type) {
        case Match3Type::Additional: return 2;
        case Match3Type::Training: return 16;
        case Match3Type::Business: return 17;
        default: return 1;
    }
}
