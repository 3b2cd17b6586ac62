#include <algorithm>

#include "engine/platform/Preferences.h"
#include "game/analytics/AnalyticsController.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GeneralSettings.h"
#include "game/player/GameController.h"
#include "game/save/StorageController.h"

static constexpr int kGiftPackCycle = 7;

static Preferences& Prefs() { return World::Current().Part<Preferences>(); }

static void RememberPurchase(const char* countKey, int count, const char* timeKey) {
    Prefs().SetInt(countKey, count);
    Prefs().SetInt(timeKey, DateTimeUtils::GetCurrentTime());
    Prefs().Save();
}

// --- texts the player typed

// The default name is a word, so it's read in the player's own letters. Whoever plays in another language may be called so.
static bool InChinese() {
    const LanguageCode language = Language::CurrentLanguage();
    return language == LanguageCode::ZH_CN || language == LanguageCode::ZH_TW;
}

std::optional<std::string> GameController::GetUserInput(std::string_view key) const {
    for (auto& input : _userInput)
        if (input.key == key) return input.name == "Player" && InChinese() ? "玩家" : input.name;
    return std::nullopt;
}

void GameController::SetUserInput(std::string_view key, std::string value) {
    if (key.empty()) return;
    auto known = std::ranges::find(_userInput, key, &UserData::UserInput::key);
    if (known != _userInput.end()) known->name = std::move(value);
    else _userInput.push_back({std::string(key), std::move(value)});
    StorageController::Instance()->SaveAll(false);
}

// --- messages of the phone

bool GameController::HasPush() { return Prefs().Has(Constants::PushDisableKey); }
bool GameController::PushEnabled() { return Prefs().GetInt(Constants::PushDisableKey) != 1; }
void GameController::SetPushEnabled(bool value) {
    Prefs().SetInt(Constants::PushDisableKey, !value);
    Prefs().Save();
}

// --- packs that are sold once, or once a day

int GameController::GetSpecialGiftPackBuyCount() const { return Prefs().GetInt("_buy_special_gift_pack_count") % kGiftPackCycle; }
bool GameController::IsSpecialGiftPackBought() const { return DateTimeUtils::IsToday(Prefs().GetInt("_last_buy_special_gift_pack")); }
void GameController::BuySpecialGiftPackSuccess() {
    RememberPurchase("_buy_special_gift_pack_count", GetSpecialGiftPackBuyCount() + 1, "_last_buy_special_gift_pack");
}

bool GameController::IsBuyFirstBuyPack() const { return Prefs().GetInt("_buy_first_buy_pack") > 0; }
void GameController::BuyFirstBuyPackSuccess() { RememberPurchase("_buy_first_buy_pack", 1, "_last_buy_first_buy_pack"); }

// --- friends

void GameController::OnFbLogin(bool succes) {
    DebugLog("OnFbLogin {}", succes ? "True" : "False");
    if (!succes) return;
    GetProgress().EverLoginToFacebook = true;
    if (AnalyticsController::HasInstance())
        AnalyticsController::Instance()->TrackConnectToFacebook(GetMatch3Level(), GetMatch3Level("Materials", Match3Type::Additional));
}

void GameController::OnFbLogout() {
    if (AnalyticsController::HasInstance())
        AnalyticsController::Instance()->TrackDisconnectFacebook(GetMatch3Level(), GetMatch3Level("Materials", Match3Type::Additional));
}
