/*
 * Moves hearts and requests for them between friends, with the game server as the go-between.
 * StartMessagesReceiver fetches two lists, OnList sorts each into entries of known friends and ids
 * of strangers, and OnRequestsReady follows once both are in. Accepting or closing drops the entry
 * here first and then tells the server. An accepted heart is also noted in the save until the
 * player has it, and Init settles the notes left over from an earlier run.
 */
#include "game/online/friends/MessagesManager.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/ProductMovement.h"
#include "game/online/friends/RequestsManager.h"
#include "game/online/server/ConstantsNetwork.h"
#include "game/online/server/GameServer.h"
#include "game/online/server/Server.h"
#include "game/player/Player.h"
#include "game/save/StorageController.h"

using RequestType = RequestInfo::RequestType;

DESCRIBE(MessagesManager) { type.Base<Component>(); }

static void Post(const char* route, const std::string& body, Server::Answer answer) {
    Server::CreateInstance(true)->RequestWithAuth(route, body, &GameServer::Instance().GetAccount(), true, std::move(answer));
}
// For the key "from", the ids 5 and 7 and the flag set, the body holds from: ["5", "7"] and
// requests: true. For gifts the flag is left out, just as when the lists are fetched.
static std::string BodyWith(const char* key, const MessagesManager::Ids& ids, bool isAboutRequests) {
    Json body = Json::Object();
    Json& list = body.Set(key, Json::List());
    for (const std::string& id : ids) list.Add(id);
    if (isAboutRequests) body.Set("requests", true);
    return body.Write();
}

// --- what came in

void MessagesManager::StartMessagesReceiver() {
    _allIncomingRequests.clear();
    _responsesCount = 0;
    // Counted up before the check for a sign-in, so that even a start without one makes earlier
    // answers stale. If fetch 1 is still open when fetch 2 begins, its answers carry 1 and can
    // neither add entries nor raise the count of responses.
    const int fetch = ++_fetches;
    if (!FacebookActions::IsFacebookLoggedIn()) return;
    for (auto [type, body] : {std::pair(RequestType::Request, R"({"requests":true})"), std::pair(RequestType::Gift, "")})
        Post(ConstantsNetwork::GIFTS_INCOMING, body, [self = Ref(this), type = type, fetch](const std::string& text, const std::string& error) {
            // The manager may be gone when the answer comes, hence the test of self.
            if (self && fetch == self->_fetches) self->OnList(type, text, error);
        });
}

// The server may still know somebody who is no friend any more: that is cleared away there.
void MessagesManager::OnList(RequestType type, const std::string& text, const std::string& error) {
    Ids known, strangers;
    const Json answer = Json::Parse(error.empty() ? text : "");
    for (const Json& message : answer["data"]) {
        const std::string user = message["user"].AsText();
        const auto* sender = FacebookActions::GetUserDataById(user);
        Ids& seen = sender ? known : strangers;
        // A sender counts once in each list: a friend with three gifts waiting gets a single
        // entry. Requests and gifts come in separate calls, so the same friend can still have one
        // of each.
        if (std::find(seen.begin(), seen.end(), user) != seen.end()) continue;
        seen.push_back(user);
        if (sender) _allIncomingRequests.push_back(std::make_shared<RequestInfo>(RequestInfo{*sender, type, 0, FACEBOOK_GIFTS, {}}));
    }
    if (!strangers.empty() && type == RequestType::Request) CloseRequest(strangers);
    // No callback goes along, so a stranger's gift is cleared from the server without giving the
    // player a heart.
    if (!strangers.empty() && type == RequestType::Gift) AcceptGift(strangers, {});
    // The two answers may come in either order, and a failed one counts as well, or whoever waits
    // would never hear. If the player has signed out meanwhile, nothing is raised.
    if (++_responsesCount == 2 && FacebookActions::IsFacebookLoggedIn()) OnRequestsReady(!error.empty(), _allIncomingRequests);
}

void MessagesManager::Forget(const Ids& senders, RequestType type) {
    for (const std::string& id : senders) {
        // The type must match too, because a friend can have both a request and a gift here. One
        // entry at most is taken out per id, which is enough since OnList makes no second one.
        auto isFrom = [&](const RequestPtr& request) { return request->Type == type && request->Sender.Id == id; };
        auto found = std::find_if(_allIncomingRequests.begin(), _allIncomingRequests.end(), isFrom);
        if (found != _allIncomingRequests.end()) _allIncomingRequests.erase(found);
    }
    UpdateMessagesCount->Raise(static_cast<int>(_allIncomingRequests.size()) + RequestsManager::Count());
}

// The entry goes before the server has answered and is not put back on an error. A gift that the
// server still holds shows up again with the next StartMessagesReceiver.
void MessagesManager::AcceptGift(const Ids& senders, Answer callback) {
    Forget(senders, RequestType::Gift);
    Post(ConstantsNetwork::GIFTS_ACCEPT, BodyWith("from", senders, false), std::move(callback));
}
void MessagesManager::CloseRequest(const Ids& askers) {
    Forget(askers, RequestType::Request);
    Post(ConstantsNetwork::GIFTS_ACCEPT, BodyWith("from", askers, true), {});
}

// --- a friend's heart. The server forgets it with its answer, and the game may have ended by then: it's noted in the save.

static void TakeHeart(const std::string& sender) {
    // The note is the claim to the heart: erasing it and adding the heart belong together, and
    // without a note there is no heart. Both are done before the save, so they are written in one
    // go and the next start can't pay again.
    if (std::erase(Saved<RequestData>().acceptedHearts, sender) == 0) return;   // another park was chosen meanwhile
    Player::Instance()->AddHearts(1);
    StorageController::Instance()->SaveAll(true);   // he may be in a level by now
    ProductMovement{2, "Lives", ProductMovement::Friends, ProductMovement::Received, 1, 0, "", "Facebook", true}.Tell();
}

// It was asked, and said no. Any other error leaves open whether it has taken the heart.
static bool IsRefusal(const std::string& error) { return error.starts_with("HTTP 4"); }

void MessagesManager::AcceptHeart(const std::string& sender, std::function<void(bool)> callback) {
    // The note must be in the save before the server is asked. If the game ended between the
    // server's answer and TakeHeart, the heart would otherwise be lost on both sides.
    Saved<RequestData>().acceptedHearts.push_back(sender);
    StorageController::Instance()->SaveAll(false);
    AcceptGift({sender}, [sender, callback = std::move(callback)](const std::string& text, const std::string& error) {
        if (error.empty()) Log::Warning("response:{}", text), TakeHeart(sender);
        else Log::Warning("response:{}\terror:{}", text, error);
        // A refused heart will not come, so its note goes. After any other error the note stays,
        // and Init finds out at a later start what became of it.
        if (IsRefusal(error) && std::erase(Saved<RequestData>().acceptedHearts, sender)) StorageController::Instance()->SaveAll(true);
        // Called without a test, so a callback is required here, unlike in AskLives and SendLives.
        callback(error.empty());
    });
}

// What the server still has was never taken there, and is in the inbox again. Who needs no heart now gets it another time.
void MessagesManager::Init() {
    // A copy, because the loop below erases from the saved list while it runs, and because the
    // answer comes after this function has returned.
    const Ids noted = Saved<RequestData>().acceptedHearts;
    if (noted.empty() || Player::Instance()->IsHeartsLimitReached() || !FacebookActions::IsFacebookLoggedIn()) return;
    Post(ConstantsNetwork::GIFTS_INCOMING, "", [noted](const std::string& text, const std::string&) {
        const Json answer = Json::Parse(text);
        // Without a proper list nothing is known, and the notes stay as they are. Taking a failed
        // answer for an empty inbox would pay out hearts that the server still holds.
        if (!answer["data"].IsList()) return;
        for (const std::string& sender : noted) {
            const bool isThere = std::ranges::any_of(answer["data"], [&](const Json& message) { return message["user"].AsText() == sender; });
            // With 5 and 7 noted and only 7 still on the server, the player gets the heart of 5,
            // and the note of 7 is dropped because that gift can be accepted anew.
            if (isThere) std::erase(Saved<RequestData>().acceptedHearts, sender);
            else TakeHeart(sender);
        }
    });
}

// --- what goes out: first the message to the friends, then the word to the server

void MessagesManager::AskLives(const Ids& friends, std::function<void(bool)> callback) {
    // Set before FacebookAskLives, which takes the callback along as it is at that moment. The
    // caller hears as soon as the message is sent, without waiting for the server.
    FacebookActions::FbRequestCallBack = std::function<void(bool)>([friends, callback = std::move(callback)](bool wasSent) {
        if (wasSent) Post(ConstantsNetwork::GIFTS_SEND, BodyWith("to", friends, true), {});
        if (callback) callback(wasSent);
    });
    FacebookActions::FacebookAskLives(friends);
}

// Here success means that the server has taken the gift as well, so the caller hears after its
// answer. With no friends given, the callback is not called at all.
void MessagesManager::SendLives(const Ids& friends, bool /*byRequest*/, std::function<void(bool)> callback) {
    if (friends.empty()) return;
    FacebookActions::FbRequestCallBack = std::function<void(bool)>([friends, callback = std::move(callback)](bool wasSent) {
        auto tell = [callback](bool worked) {
            if (callback) callback(worked);
        };
        // A cancelled message ends it: the server hears nothing, and no gift is recorded there.
        if (!wasSent) return tell(false);
        Post(ConstantsNetwork::GIFTS_SEND, BodyWith("to", friends, false), [tell](const std::string&, const std::string& error) { tell(error.empty()); });
    });
    FacebookActions::FacebookSendLives(friends);
}
