#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "game/core/MonoSingleton.h"
#include "game/online/friends/RequestInfo.h"

// Lives that friends ask for and send, by way of the game server. Without a sign-in there are no friends, and nobody is
// asked.
class MessagesManager : public SimpleMonoSingleton<MessagesManager> {
 public:
    using Ids = std::vector<std::string>;
    using Answer = std::function<void(const std::string& text, const std::string& error)>;

    static constexpr const char* FACEBOOK_GIFTS = "FacebookGifts";
    static void Init();   // brings the hearts that were under way when the game ended
    static inline WorldValue<Event<int>> UpdateMessagesCount;

    Event<bool, std::vector<RequestPtr>> OnRequestsReady;   // whether it failed, and what friends want and give
    const std::vector<RequestPtr>& AllIncomingRequests() const { return _allIncomingRequests; }

    void StartMessagesReceiver();
    void AskLives(const Ids& friends, std::function<void(bool)> callback);
    void SendLives(const Ids& friends, bool byRequest, std::function<void(bool)> callback);
    void AcceptGift(const Ids& senders, Answer callback);
    void AcceptHeart(const std::string& sender, std::function<void(bool)> callback);
    void CloseRequest(const Ids& askers);

 private:
    void OnList(RequestInfo::RequestType type, const std::string& text, const std::string& error);
    void Forget(const Ids& senders, RequestInfo::RequestType type);

    std::vector<RequestPtr> _allIncomingRequests;
    int _responsesCount = 0;
    int _fetches = 0;   // late answers to an earlier one are passed over
};
