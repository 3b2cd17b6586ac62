#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "game/core/AchievementIds.h"

struct ConstantsSocial {   // boards
    static constexpr const char* LEADERBOARD_LEVELS_ID_ANDROID = "";   // none until the game is in a store
    static constexpr const char* LEADERBOARD_LEVELS_ID_IOS = "levels_completed";
};

// One achievement, and what the services of the phones call it.
struct AchievementData {
    std::string Uid, GplayId, IosId;
};

// The game service of the phone itself. Nobody signs in to it in this edition; tests and stories answer as the phone's
// class CLASS would.
struct ISocialServicePlatform {
    static constexpr const char* CLASS = "com.brambu.GameServices";
    using Told = std::function<void(bool)>;

    bool IsAuthenticated() const;
    void Authenticate(bool /*isManually*/) {}   // spare
    std::string GetLocalUserId() const;
    void ReportScore(int64_t score, const std::string& board, const Told& callback) const;
    bool IsAchievementsSupported() const { return true; }   // spare
    void ReportProgress(const AchievementData& achievement, const Told& callback) const;
};

// Achievements and boards of the platform's game service.
struct SocialServices {
    using AchievementIds = ::AchievementIds;

    static void Init();   // reads the list of achievements, once
    static ISocialServicePlatform SocialServicesPlatform() { return {}; }
    static void PostLevelToLeaderBoard(int level);
    // Counts as done from now on, whether the phone's service heard of it or not.
    static void CompleteAchievement(AchievementIds id);
};

struct GplayServices {
    static constexpr const char* CONNECTED_TO_GP_SAVE_KEY = "IsConnectedToGp";

    static bool Connected() { return SocialServices::SocialServicesPlatform().IsAuthenticated(); }
    static bool ConnectedPrefs();   // the player once was
    static void InitAndConnect(bool /*isManually*/, const std::function<void(bool)>& /*callback*/) {}
    static void Disconnect() {}
};
