#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/online/friends/FacebookActions.h"

class UIRequestItem;

// An entry of the player's inbox: a friend asks for a life, or something was given.
struct RequestInfo {
    enum class RequestType { Request = 0, Gift = 1 };

    FacebookActions::FriendInfo Sender;   // of a gift of the game itself: IN_GAME_GIFT
    RequestType Type = RequestType::Request;
    int Index = 0;                        // of the product in its pack
    std::string Pack;
    std::function<void(UIRequestItem&)> OnItemClick;

    static constexpr const char* IN_GAME_GIFT = "ingameGift";
    bool IsInGameGift() const { return Sender.Name == IN_GAME_GIFT; }
};
using RequestPtr = std::shared_ptr<RequestInfo>;
