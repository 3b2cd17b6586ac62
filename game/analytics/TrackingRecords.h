#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "game/core/BoosterType.h"
#include "game/core/Match3Type.h"
#include "game/core/SoftCurrencyType.h"

// What the game tells about one thing that happened.
struct TrackCoinsData {
    std::string itemId;
    std::string categoryId;
};

// What the player did with a stand of the park.
struct TrackBusinessData {
    std::string businessId, actionId;
    int level = 0;
    std::map<SoftCurrencyType, int> currencySpent;
};

struct TrackShopData {
    std::string itemId;
    int spentCount = 0;
    SoftCurrencyType currencyType = SoftCurrencyType::Coins;
    std::string categoryId;
};

struct TrackTrainingData {
    std::string trainingId, actionId;
};

// How long the player waited for the first bundles.
struct TrackBundlesData {
    std::string buildVersion, environment, majorBundleVersion;
    int duration = 0;    // seconds
    int startTime = 0, endTime = 0;
    std::string systemLanguage;
};

struct TrackBalanceData {
    std::map<SoftCurrencyType, int> currency;
    std::map<BoosterType, int> booster;
    int totalFriendsCount = 0;
    bool isDepositor = false;
};

struct TrackLevelData {
    Match3Type type = Match3Type::Default;
    std::string key;
    int levelId = 0;
    bool isABLevel = false;
    std::string ABGroupName;
    int ABVariant = 0;
    bool failed = false;
};

// A quest was begun or finished, and the balance after it.
struct TrackQuestData {
    std::string taskId, taskType, taskActionId;
    bool locationUnlocked = false;   // nothing else is open in its pack
    std::vector<std::pair<SoftCurrencyType, int>> currencySpent;
    std::map<SoftCurrencyType, int> currencyBalance;
};

// A chapter was finished or begun.
struct TrackLocationData {
    std::string locationId, actionId;
};
