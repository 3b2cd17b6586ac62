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

    void Update() override;
    void Apply() override;
};
