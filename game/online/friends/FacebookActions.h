#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

// The player's Facebook friends: who they are, and the windows in which he asks them for something. Nobody can sign in
// with this edition, so whoever wants to gets the present for it instead.
struct FacebookActions {
    enum class FbLoginRewardedType { None = 0, RewardedCoins = 1 };
    struct AccessToken {
        std::string TokenString, UserId;
    };
    struct FriendInfo {
        std::string Id, Name, PictureUrl;
        bool PictureIsSilhouette = false;
    };
    using Friends = std::vector<FriendInfo>;

    static bool IsFacebookLoggedIn();
    static AccessToken CurrentAccessToken();   // of who is signed in
    static int GetFacebookFriendsCount();      // -1 when nobody is
    static std::optional<std::string> GetFBInviterId() { return std::nullopt; }
    static const FriendInfo* GetUserDataById(const std::string& id);   // of the friends that are known by now

    // --- signing in. Instead the player gets the coins for it, once there is a game to have them in.
    static void LoginToFbWithInternetChecking(FbLoginRewardedType type);
    static void LoginToFbWithInternetCheckingWithoutWindow(FbLoginRewardedType /*type*/) {}
    static void CheckPermissions(const std::function<void(bool)>& /*callback*/) {}   // spare
    static void FacebookLogout() {}
    static void ClearInternalFbCallBack();     // what was to follow the sign-in does not

    static inline WorldValue<Event<bool>> OnFbLogin;
    static inline WorldValue<Event<>> OnFbLogout, OnCallFbReminder;
    static inline WorldValue<std::function<void()>> OnGetLoginFromServerWithFacebookCallback;

    // --- friends come to whoever waits, once: none when nobody answers
    static void FacebookGetFriendsList();
    static void FacebookGetInvitableFriends();
    static inline WorldValue<Event<const Friends*>> OnFacebookFriendsReady, OnFacebookInvitableFriendsReady;

    // --- the windows. Who is not signed in is led there first.
    static void TryOpenAskLives();
    static void TryOpenSendLives();
    static void TryOpenInviteFriends();
    static void OpenAskLives();
    static void OpenSendLives();
    static void OpenFbInviteFriends();

    // --- messages to friends. The last two tell whether they were sent.
    static void InviteFriends(const std::vector<std::string>& ids, std::function<void(bool isCancelled)> callback);
    static void FacebookAskLives(const std::vector<std::string>& ids);
    static void FacebookSendLives(const std::vector<std::string>& ids);
    static inline WorldValue<std::function<void(bool)>> FbRequestCallBack;
};
