#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

// The player's Facebook friends. Nobody can sign in with this edition, so these events are never raised.
struct FacebookActions {
    enum class FbLoginRewardedType { None = 0, RewardedCoins = 1 };
    struct AccessToken {
        std::string TokenString, UserId;
    };

    static bool IsFacebookLoggedIn() { return false; }
    static AccessToken CurrentAccessToken() { return {}; }   // of who is signed in
    static int GetFacebookFriendsCount() { return -1; }
    static void FacebookGetFriendsList() {}
    static std::optional<std::string> GetFBInviterId() { return std::nullopt; }

    // Instead of signing in the player gets the coins for it, once there is a game to have them in.
    static void LoginToFbWithInternetChecking(FbLoginRewardedType type);
    static void FacebookLogout() {}

    static inline WorldValue<Event<bool>> OnFbLogin;
    static inline WorldValue<Event<>> OnFbLogout;
    static inline WorldValue<std::function<void()>> OnGetLoginFromServerWithFacebookCallback;
};
