#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"
#include "game/online/friends/RequestInfo.h"

// Gifts that wait in the player's inbox.
struct RequestData : BaseData {
    struct SRequest {
        std::string id;
        std::string name;
        std::string pictureURL;
        RequestInfo::RequestType requestType = RequestInfo::RequestType::Request;
        int index = 0;
        std::string pack;
        bool operator==(const SRequest&) const = default;
    };

    std::vector<SRequest> requests;
    std::vector<std::string> acceptedHearts;   // friends whose heart was accepted, until the player has it

    void Update() override;
    void Apply() override;
};
