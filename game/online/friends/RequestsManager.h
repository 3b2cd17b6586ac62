#pragma once

#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/online/friends/RequestData.h"

// The inbox of gifts that the game itself gave, for the player to take when he likes.
class RequestsManager : public MonoSingleton<RequestsManager> {
 public:
    std::vector<RequestData::SRequest> requestsToSave;
    std::vector<RequestPtr> requests;   // as they are shown
    Event<int> OnAddRequest;            // how many there are now, those of friends counted in

    void AddRequest(const RequestInfo* request);   // a copy of it; without a sender it comes from the game
    void RemoveRequest(const RequestPtr& request);
    void FillRequests();
    static int Count();                           // of these alone
    bool IsFilled() const { return isFilled; }   // spare

 private:
    void TellCount();

    bool isFilled = false;
};
