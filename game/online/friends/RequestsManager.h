#pragma once

#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/online/friends/RequestInfo.h"

// The inbox of gifts. Nobody sends any yet.
class RequestsManager : public MonoSingleton<RequestsManager> {
 public:
    std::vector<RequestInfo> requests;
    Event<int> OnAddRequest;          // how many there are now
};
