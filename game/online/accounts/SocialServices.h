#pragma once

#include <functional>
#include <string>

// The game service of the phone itself. Nobody signs in to it in this edition.
struct ISocialServicePlatform {
    bool IsAuthenticated() const { return false; }
    std::string GetLocalUserId() const { return {}; }
};

// Achievements and boards of the platform's game service.
struct SocialServices {
    enum class AchievementIds {
        CompleteTutorial = 0,
        Complete3LevelWithOutFail = 1,
        Complete5LevelWithOutFail = 2,
        Complete10LevelWithOutFail = 3,
        Complete15LevelWithOutFail = 4,
        UseAnyPowerOutsideTutorial = 5,
        UnlockBooster1 = 6,
        UnlockBooster2 = 7,
        UnlockBooster3 = 8,
        UnlockBooster4 = 9,
        UnlockBooster5 = 10,
        UnlockBooster6 = 11,
        RestoreLocation1 = 12,
        RestoreLocation2 = 13,
        RestoreLocation3 = 14,
        UnlockBooster0 = 15,
    };

    static void Init() {}   // there are no achievements to list yet
    static ISocialServicePlatform SocialServicesPlatform() { return {}; }
    static void PostLevelToLeaderBoard(int /*level*/) {}
};

struct GplayServices {
    static constexpr const char* CONNECTED_TO_GP_SAVE_KEY = "IsConnectedToGp";

    static bool Connected() { return SocialServices::SocialServicesPlatform().IsAuthenticated(); }
    static bool ConnectedPrefs();   // the player once was
    static void InitAndConnect(bool /*isManually*/, const std::function<void(bool)>& /*callback*/) {}
    static void Disconnect() {}
};
