#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Object.h"
#include "game/core/BoosterType.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/Match3Type.h"
#include "game/core/SoftCurrencyType.h"

class CollectingTask;
class IAPProduct;

// What the game tells about one thing that happened. Whoever reports makes a record and hands it to the
// AnalyticsController; whoever listens reads it during that call.

using CurrencyMap = std::map<SoftCurrencyType, int>;
using CurrencyList = std::vector<std::pair<SoftCurrencyType, int>>;   // in the order in which they were given or paid
using BoosterMap = std::map<BoosterType, int>;

// How far the player is at this moment, and what he has. Most records say so.
struct PlayerLevels {
    static int Main();        // of the main story
    static int Materials();   // of the animals' levels; -1 before the first of them
    static int Coins() { return Amount(SoftCurrencyType::Coins); }
    static int Amount(SoftCurrencyType type);
    static int Amount(BoosterType type);
};

// The same of an earlier moment: a won level is booked first and told of after its show.
struct PlayerThen {
    int level = PlayerLevels::Main(), materialsLevel = PlayerLevels::Materials();
    CurrencyMap currency;
    BoosterMap boosters;

    static PlayerThen Now();
};

// As long as it lives, all records speak of that moment.
class TellOf {
 public:
    explicit TellOf(const PlayerThen& then);
    ~TellOf();
    TellOf(const TellOf&) = delete;
    TellOf& operator=(const TellOf&) = delete;
};

struct TrackAdData {
    std::string target;   // what it was for
    bool end = false;     // it ran to its end
    std::string rewardType;
    int rewardCount = 0;
    std::string sourceTypeId;
    bool isDepositor = false;   // has paid before
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

struct TrackBalanceData {
    CurrencyMap currency;
    BoosterMap booster;
    int totalFriendsCount = 0;   // -1 when the player is not signed in
    bool isDepositor = false;
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

// How long the player waited for the first bundles.
struct TrackBundlesData {
    std::string buildVersion, environment, majorBundleVersion;
    int duration = 0;   // seconds
    int startTime = 0, endTime = 0;
    std::string systemLanguage;
};

// What the player did with a stand of the park.
struct TrackBusinessData {
    std::string businessId, actionId;
    int level = 0;
    CurrencyMap currencySpent;
};

struct TrackBuyIAPData {
    IAPProduct* iapProduct = nullptr;
    std::string purchaseName;
    float price = 0;   // dollars
    int levelId = 0, levelMatId = 0;
    std::string sourceId, sourceTypeId;   // where the player was when he began to pay
    CurrencyMap preCurrencyBalance, postCurrencyBalance;
    BoosterMap preBoosterBalance, postBoosterBalance;
    int friendsCount = 0;
    bool newDepositor = false;
    std::string internalTransactionId, transactionId;   // ours and that of the payment system
};

struct TrackCoinsData {
    std::string itemId, categoryId;   // what they were paid for, or where they came from
    int levelId = 0, levelMatId = 0;
    int coinsBalance = 0;   // afterwards

    TrackCoinsData() = default;
    TrackCoinsData(std::string item, std::string category)
        : itemId(std::move(item)),
          categoryId(std::move(category)),
          levelId(PlayerLevels::Main()),
          levelMatId(PlayerLevels::Materials()),
          coinsBalance(PlayerLevels::Coins()) {}
};

struct TrackDailyBonus {
    int day = 0;
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

// Lives that the player asked of his friends or sent them.
struct TrackFBLivesData {
    CurrencyMap currency;
    bool isDepositor = false;
    int selectedFriendsCount = 0, totalFriendsCount = 0;
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

struct TrackInviteData {
    int selectedFriendsCount = 0;
    std::string screenSource, triggeredBy;
    CurrencyMap currency;
    int levelId = 0;
    int livesBalance = 0;
    bool isDepositor = false;
};

// One attempt at a level.
struct TrackLevelData {
    int bundleVersion = 0;
    int levelVersion = 0;
    DateTime levelDate;
    int levelId = 0;
    std::string key;   // of its track; empty for the main story
    Match3Type type = Match3Type::Default;
    int typeId = 0;
    int levelAttemptsCount = 0;   // lost ones before
    bool isABLevel = false;
    std::string ABGroupName;
    int ABVariant = 0;
    bool nearWin = false;
    float finishRate = 0;   // 0 to 1
    bool failed = false, exit = false, completed = false;
    int movesTotal = 0, movesSpent = 0, movesAdded = 0;
    int stepPurchases = 0, lizzardPurchases = 0;
    int duration = 0;
    int countinuePlayCount = 0;
    int coinsSpent = 0;
    int goldValue = 0;   // what the used boosters would have cost
    CurrencyList currencyReceived;
    std::vector<Ref<CollectingTask>> goals;
    BoosterMap boosterBought, boosterUsed;
    std::map<int, int> bombs;   // by radius
    bool noobBoosterBought = false, noobBoosterUsed = false;
    int noobHelpCount = 0;
    std::vector<std::pair<int, int>> tilesRatio;   // kinds of fruit and their shares
    bool isDepositor = false, newDepositor = false;
    int depositsCount = 0;   // since the end of the level before
    std::string mechanics_id;
    bool isTutorial = false;
    int x_booster_count = 0;   // of the energy bottle: how often it was full, what it holds, what is in it
    float x_booster_speed = 0, x_booster_fill_count = 0;
    float gross = 0;   // dollars since the end of the level before
    int tournament_scores = 0;
};

// A chapter was finished or begun.
struct TrackLocationData {
    std::string locationId, actionId;
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

// A quest was begun or finished, and the balance after it.
struct TrackQuestData {
    std::string taskId, taskType, taskActionId;
    bool locationUnlocked = false;   // nothing else is open in its pack
    CurrencyList currencySpent;
    CurrencyMap currencyBalance;
    int levelId = PlayerLevels::Main(), levelMatId = PlayerLevels::Materials();
};

struct TrackRateAppData {
    std::string screenSource, triggeredBy;
    int levelId = PlayerLevels::Main();
};

struct TrackRewardData {
    std::string rewardId, categoryId, sourceTypeId;
    int amount = 0;
    int levelId = 0, levelMatId = 0;
};

struct TrackShareData {
    std::string type, screenSource, triggeredBy;
};

struct TrackShopData {
    std::string itemId;
    int spentCount = 0;
    SoftCurrencyType currencyType = SoftCurrencyType::Coins;
    std::string categoryId;
};

// A level's result in the tournaments of the day, the week and the month.
struct TrackTournamentData {
    int bundleVersion = 0, levelVersion = 0;
    std::string ABGroupName;
    Match3Type type = Match3Type::Default;
    std::string key;
    int levelId = 0, levelMatId = 0;
    bool isTutorial = false, completed = false;
    std::string group_id_d, group_id_w, group_id_m;
    std::string player_id;
    int total_score = 0, score_pre = 0, score_rec = 0;
    int score_d = 0, score_w = 0, score_m = 0;
    int ranking_d = 0, ranking_w = 0, ranking_m = 0;
    bool winner_d = false, winner_w = false, winner_m = false;
    int winner_d_rank = 0, winner_w_rank = 0, winner_m_rank = 0;
    std::string reward_id_d, reward_id_w, reward_id_m;
    bool isDepositor = false;
    int group_rank_d = 0, group_rank_w = 0, group_rank_m = 0;
    bool tour_fin_d = false, tour_fin_w = false, tour_fin_m = false;
    std::string username;
    bool tour_leaderb = false, hint = false;   // what the player opened them with
};

struct TrackTrainingData {
    std::string trainingId, actionId;
};

// Two saves met, and the player chose one.
struct TrackUnsyncData {
    int levelIdOld = 0, levelMatIdOld = 0, levelIdNew = 0, levelMatIdNew = 0;
    int coinsOld = 0, coinsNew = 0;
    bool isDepositor = false;
};
