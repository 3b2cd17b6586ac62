#pragma once

#include <vector>

#include "game/core/BaseData.h"

// Where in the game an advert for a reward is offered.
enum class PlayType { OnScene = 0, OnOutOfMoves = 1, OnTryAgainLevel = 2, OnGetMoreLives = 3 };

// Kept as loaded: nothing fills it.
struct AdvertisementData : BaseData {
    struct SAdvertisement {
        PlayType playType = PlayType::OnScene;
        int time = 0;
    };

    bool showAskPopup = false;
    std::vector<SAdvertisement> advertisements;
};
