#pragma once

#include <string>
#include <utility>

#include "game/core/BoosterType.h"
#include "game/core/Match3Type.h"
#include "game/core/SoftCurrencyType.h"

// How the back office calls what the player gets and uses: a number and a name.
struct AnalyticsConstants {
    using Product = std::pair<int, std::string>;

    static Product GetProductByCurrency(SoftCurrencyType type);
    static Product GetProductByBooster(BoosterType type);
    static int GetMovementSourceId(Match3Type type);
    static std::string GetBusinessName(const std::string& name) { return name == "HotDogBus" ? "FoodCart" : name; }
};
