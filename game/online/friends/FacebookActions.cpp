/*
 * Turns what FacebookSdk answers into the friends, windows and messages of the game. Lists of
 * people are parsed from JSON, remembered in _friends and _invitableFriends, and handed to the
 * waiting listeners through events. The TryOpen functions look for a sign-in before they open a
 * window. Messages to friends go out as app requests, and their outcome comes back later through a
 * callback.
 */
#include "game/online/friends/FacebookActions.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/content/texts/Language.h"
#include "game/core/GameRun.h"
#include "game/core/GameSettings.h"
#include "game/online/friends/FacebookSdk.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServer.h"
#include "game/online/windows/UIFBSharingWindow.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

using Friends = FacebookActions::Friends;

static WorldValue<Friends> _friends, _invitableFriends;
static WorldValue<std::function<void()>> _internalFbLoginCallBack;

bool FacebookActions::IsFacebookLoggedIn() { return FacebookSdk::IsLoggedIn(); }
FacebookActions::AccessToken FacebookActions::CurrentAccessToken() {
    auto [token, user] = FacebookSdk::CurrentAccessToken();
    return {token, user};
}

// --- signing in

void FacebookActions::LoginToFbWithInternetChecking(FbLoginRewardedType) {
    Log::Info("获得FaceBook金币奖励");
    if (!GameRun::GameStarted()) return;   // the start screen has this button, too
    Player& player = *Player::Instance();
    player.TryAddRewardFBCoins(player.GameSettings().facebook_login_reward_coins);
}
void FacebookActions::ClearInternalFbCallBack() { _internalFbLoginCallBack = std::function<void()>(); }

static void OpenSignedIn(void (*open)()) {
    if (FacebookActions::IsFacebookLoggedIn()) return open();
    // Who has signed in at some time before needs no explanation and goes straight to the sign-in;
    // others see the popup for it, if there is one.
    if (Player::Instance()->GetProgress().EverLoginToFacebook) FacebookActions::LoginToFbWithInternetChecking({});
    else if (auto* window = FindWindow(UIConstants::POPUP_FB_LOGIN)) window->OpenWindow();
    _internalFbLoginCallBack = std::function<void()>(open);
}
void FacebookActions::TryOpenAskLives() { OpenSignedIn(OpenAskLives); }
void FacebookActions::TryOpenSendLives() { OpenSignedIn(OpenSendLives); }
void FacebookActions::TryOpenInviteFriends() { OpenSignedIn(OpenFbInviteFriends); }

static void OpenPopupByName(const char* name) {
    if (auto* popup = FindWindow<UIPopupWindow>(name)) popup->OpenPopup();
}
void FacebookActions::OpenAskLives() { OpenPopupByName(UIConstants::POPUP_ASK_LIVES); }
void FacebookActions::OpenSendLives() { OpenPopupByName(UIConstants::POPUP_SEND_LIVES); }
void FacebookActions::OpenFbInviteFriends() {
    const bool hasInvitations = Player::Instance()->GameSettings().inviteFriendsSettings.enableInviteFriends;
    UIBaseWindow* window = FindWindow(hasInvitations ? UIConstants::POPUP_INVITE_FRIENDS : UIConstants::WINDOW_INVITE_FRIENDS_FB_SHARING);
    // The two windows share a base, and just the sharing one takes an item id. The cast gives null
    // for the other window, and for no window at all.
    if (auto* sharing = dynamic_cast<UIFBSharingWindow*>(window)) sharing->m_ShareItemId = "InviteFriends";
    if (window) window->OpenWindowInQueue();
}

// --- friends

static std::optional<Friends> ReadPeople(const std::optional<std::string>& text) {
    const Json people = Json::Parse(text.value_or(""));
    // Anything but a list counts as no answer, while an empty list is an answer with nobody in it.
    // Remember treats the two differently.
    if (!people.IsList()) return std::nullopt;
    Friends all;
    for (const Json& person : people)
        all.push_back({person["id"].AsText(), person["name"].AsText(), person["picture"].AsText(), person["silhouette"].AsBool()});
    return all;
}
// A new answer replaces what was known, and without one the old list serves on. With 3 friends
// known, no answer still gives those 3, and an empty list gives a list of none. Null comes back
// when there is no answer and nobody was known before. The test of now still holds after the move,
// since moving the content out does not empty the optional.
static const Friends* Remember(Friends& known, std::optional<Friends> now) {
    if (now) known = std::move(*now);
    return now || !known.empty() ? &known : nullptr;
}

// Counts the list as last fetched, so 0 can also mean that no list has come yet.
int FacebookActions::GetFacebookFriendsCount() { return IsFacebookLoggedIn() ? static_cast<int>(_friends->size()) : -1; }

// The pointer leads into _friends and is good until the next fetch replaces that list. Whoever
// needs the person for longer takes a copy, as MessagesManager does for its entries.
const FacebookActions::FriendInfo* FacebookActions::GetUserDataById(const std::string& id) {
    auto found = std::find_if(_friends->begin(), _friends->end(), [&](const FriendInfo& person) { return person.Id == id; });
    return found == _friends->end() ? nullptr : &*found;
}

void FacebookActions::FacebookGetFriendsList() {
    if (!IsFacebookLoggedIn()) return;
    // The friends are remembered before the server is asked, because the senders of incoming
    // messages are looked up among them and would otherwise pass for strangers.
    const Friends* friends = Remember(_friends.Get(), ReadPeople(FacebookSdk::Friends()));
    GameServer& server = GameServer::Instance();   // new requests and presents of these friends
    server.AutoCheckerInterval = ConstantsNetwork::AUTO_CHECKER_DEFAULT_INTERVAL;
    server.CheckServer();
    OnFacebookFriendsReady->RaiseAndClear(friends);
}
void FacebookActions::FacebookGetInvitableFriends() {
    // With nobody signed in the event is not raised, so whoever waits on it hears nothing.
    if (IsFacebookLoggedIn()) OnFacebookInvitableFriendsReady->RaiseAndClear(Remember(_invitableFriends.Get(), ReadPeople(FacebookSdk::InvitableFriends())));
}

// --- messages

void FacebookActions::InviteFriends(const std::vector<std::string>& ids, std::function<void(bool)> callback) {
    // The request may go to at most 100 people. This callback is told whether it was cancelled,
    // the opposite of what FbRequestCallBack is told.
    FacebookSdk::AppRequest(Language::Get("FacebookInviteFriends", "Facebook"), ids, 100, [callback = std::move(callback)](const FacebookSdk::Result& result) {
        if (callback) callback(result.isCancelled);
    });
}

// FbRequestCallBack has to be set before this runs, because its value at this moment goes along
// with the request. With nobody signed in nothing is sent, and the callback is not called either.
static void SendGameRequest(const char* textKey, const std::vector<std::string>& ids) {
    if (!FacebookActions::IsFacebookLoggedIn()) return;
    FacebookSdk::AppRequest(
        Language::Get(textKey, "Facebook"), ids, 0,
        [told = FacebookActions::FbRequestCallBack.Get()](const FacebookSdk::Result& result) {   // the next one may be asked before
            if (told) told(!result.isCancelled);
        });
}
void FacebookActions::FacebookAskLives(const std::vector<std::string>& ids) { SendGameRequest("FacebookIncomingRequest", ids); }
void FacebookActions::FacebookSendLives(const std::vector<std::string>& ids) { SendGameRequest("FacebookIncomingGift", ids); }
