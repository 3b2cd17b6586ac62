#include "game/economy/bank/IAPInternal.h"

#include <fmt/format.h>

#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/core/DateTimeUtils.h"
#include "game/online/server/GameServer.h"

static Preferences& Prefs() { return World::Current().Part<Preferences>(); }

std::string IAPInternal::GetInternalId(const std::string& productKey) {
    std::string known = Prefs().GetText("txn." + productKey);
    return known.empty() ? GenerateInternalId(productKey) : known;
}

std::string IAPInternal::GenerateInternalId(const std::string& productKey) {
    std::string id = fmt::format("{}.{}.{}.{}", "gp", productKey, GameServer::GetActualId(), DateTimeUtils::GetCurrentTimeInMs());
    Prefs().SetText("txn." + productKey, id);
    return id;
}
