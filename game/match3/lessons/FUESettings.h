#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/LevelCondition.h"
#include "game/core/Match3Type.h"
#include "game/core/Node.h"

class FUEAction;

// The steps of a lesson.
class FUEMechanic : public Asset {
 public:
    std::vector<Ref<FUEAction>> actions;
};

struct FUELevel {
    Ref<FUEMechanic> mechanic;
    LevelCondition condition;
};

// A lesson, and the levels in which it is given.
class FUEItem : public Cutscene::Node {
 public:
    std::string key;             // what the player has done is remembered by it
    bool shouldRepeat = false;   // also to a player who has had it
    std::vector<FUELevel> steps;

    FUEMechanic* GetMechanic(Match3Type match3Type, std::string_view match3TypeKey) const;
};
class FUESettingsItem : public FUEItem {};

// All lessons of the levels. Where two are for one level, the first is given.
class FUESettings : public Asset {
 public:
    bool disableFUE = false;
    std::vector<Ref<FUEItem>> settings;

    bool DisableFUE() const { return false; }   // spare
    FUEItem* GetFUE(int level, Match3Type match3Type, std::string_view match3Key) const;
    FUEItem* GetFUE(int level, Match3Type match3Type, std::string_view match3Key, std::string_view abGroup) const;
};
