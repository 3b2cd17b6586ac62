#pragma once

#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/AdditionalMatch3Data.h"

// The balance of the game: hearts, the ends of the level tracks, prices, gifts for coming back.
class GameSettings : public Asset {
 public:
    struct SFUEMatch3Arrow {
        bool enable = false;
        int maxLevel = 0;
        int maxLevelAtPlay = std::numeric_limits<int>::max();   // from the next one on it points at the journal only
    };
    struct InviteFriendsInfo {
        bool enableInviteFriends = false;
    };
    struct SharingInfo {
        bool enableShare = false, enableFBShare = false, enableMatch3Share = false, enableBrambuShare = false;
        bool enableNativeShare = false, enableNativeShareSettingsWindow = false;
    };
    struct DealForFail {
        int PackageIndex = 0, BombsCount = 0, DynamiteCount = 0, WarheadsCount = 0, LightningCount = 0, HammerCount = 0;
        int price = 0;
        float time = 0;
        int moves = 0;
    };
    struct SpeedUpPrice {
        int timeLeft = 0;   // seconds
        int priceValue = 0;
    };

    int maxHearts = 5;
    int oneHeartPrice = 0;
    int heartRecoveryTime = 1800;   // seconds from one heart to the next
    int facebook_login_reward_coins = 0;
    std::string maxQuest;
    std::vector<AdditionalMatch3Data> maxMatch3Levels;   // the first number without a level, for each track
    std::string fueRecustomizationName;
    int fueRecustomizationMatch3Level = 0;
    std::string fueRecustomizationBuildingName;
    std::string fueHistoryPhotosName;
    int fueHistoryPhotosMatch3Level = 0;
    SFUEMatch3Arrow match3DefaultArrow, match3AdditionalArrow;
    InviteFriendsInfo inviteFriendsSettings;
    SharingInfo sharingSettings;
    std::vector<int> rewardDays;               // the first one passed counts: the longest absence stands first
    std::vector<DealForFail> failDeals;
    std::vector<SpeedUpPrice> speedUpPrices;   // likewise: the longest time stands first
    int videoMoves = 0;                        // for a video watched in the middle of a level ...
    int videoMovesAtEnd = 0;                   // ... and when no moves are left
    int videoCoins = 0;
    bool ScreenNeverSleep = false;
    bool testFunctionality = false;
    bool useNextButtonInMatch3 = false;
    int minSupportedVersion = 0;
    bool googlePlayButton = false;
    bool skipEndButton = true;

    bool IsTest() const;
    int GetMaxMatch3Level(Match3Type type, std::string_view key) const;   // 0 for a track without an end
    void AddMaxMatch3Level(Match3Type type, std::string key, int maxLevel);
    int GetSpeedUpPrice(int timeLeft) const;
};
