#pragma once

#include "game/core/BaseData.h"
#include "game/economy/bank/IAPHistory.h"

// Holds the purchase history itself, so there is nothing to copy.
struct IAPData : BaseData {
    ::IAPHistory IAPHistory;
};
