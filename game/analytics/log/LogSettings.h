#pragma once

#include "engine/assets/Asset.h"

namespace LogSystem {

// Which messages of the log are kept as files, and for how long.
class LogSettings : public Asset {
 public:
    bool enable = true;
    int sessionsCount = 1;     // starts of the game before this one whose files are kept
    int supportLogTypes = 0;   // the sum of: errors 1, asserts 2, warnings 4, plain words 8, exceptions 16
};

}   // namespace LogSystem
