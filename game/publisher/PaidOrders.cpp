#include "game/publisher/PaidOrders.h"

#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "game/core/DateTimeUtils.h"

static constexpr std::string_view kPrefix = "paidOrder.";

static Preferences& Kept() { return World::Current().Part<Preferences>(); }
static std::string SettingOf(std::string_view id) { return std::string(kPrefix).append(id); }

std::vector<PaidOrder> PaidOrders::All() {
    std::vector<PaidOrder> all;
    for (const std::string& key : Kept().Keys())
        if (key.starts_with(kPrefix)) all.push_back({key.substr(kPrefix.size()), Kept().GetText(key)});
    return all;
}

// Times have as many digits as each other, so that their order is that of the alphabet.
std::string PaidOrders::NewId() {
    int64_t id = DateTimeUtils::GetCurrentTimeInMs();
    while (Kept().Has(SettingOf(std::to_string(id)))) ++id;
    return std::to_string(id);
}

void PaidOrders::Add(const PaidOrder& order) { Kept().SetText(SettingOf(order.id), order.productKey); }
void PaidOrders::Remove(std::string_view id) { Kept().Delete(SettingOf(id)); }
