#pragma once

// An entry of the player's inbox: a friend asks for a life, or something was given.
struct RequestInfo {
    enum class RequestType { Request = 0, Gift = 1 };
};
