#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Asset.h"
#include "game/core/Match3Type.h"

// The steps of a lesson.
class FUEMechanic : public Asset {};

// A lesson, and the levels in which it is given.
class FUEItem : public Asset {
 public:
    std::string key;
    bool shouldRepeat = false;   // also to a player who has had it
    FUEMechanic* GetMechanic(Match3Type /*match3Type*/, std::string_view /*match3TypeKey*/) const { return nullptr; }
};

// All lessons of the levels. There are none yet.
class FUESettings : public Asset {
 public:
    FUEItem* GetFUE(int /*level*/, Match3Type /*match3Type*/, std::string_view /*match3Key*/) const { return nullptr; }
    FUEItem* GetFUE(int /*level*/, Match3Type /*match3Type*/, std::string_view /*match3Key*/,
                    std::string_view /*abGroup*/) const {
        return nullptr;
    }
};
