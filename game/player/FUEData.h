#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/BaseData.h"

// The tutorials that the player has done, in levels and in the park. The list lives here; there is nothing to copy.
struct FUEData : BaseData {
    std::vector<std::string> match3FUEs;

    bool IsFueCompleted(std::string_view name) const;
    void SaveFue(std::string_view name);
    void ResetAllFue() { match3FUEs.clear(); }
};
