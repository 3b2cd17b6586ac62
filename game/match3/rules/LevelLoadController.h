#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/World.h"
#include "game/core/Match3Type.h"
#include "game/match3/rules/LevelsBalance.h"

// Which level is being played, or comes next. Whoever opens a level says so here first.
class LevelLoadController {
 public:
    struct ABTestVariant {
        int id = 0;
        std::string filename;
    };

    static inline WorldValue<::Match3Type> Match3Type{::Match3Type::Default};
    static inline WorldValue<std::string> LevelKey;         // of its track; empty for the main story
    static inline WorldValue<int> CurrentLevel;
    static inline WorldValue<int> CurrentOverrideLevel;     // shown instead, when not 0
    static inline WorldValue<bool> Completed;
    static inline WorldValue<std::string> CurrentABGroupId;   // empty without one
    static inline WorldValue<std::optional<ABTestVariant>> CurrentABVariant;
    static inline WorldValue<std::optional<LevelBalance>> currLevelBalance;

    // What a level wants, in the order of its windows: the words for it, the goal, how many.
    using LevelTasks = std::vector<std::pair<std::string, std::pair<int, int>>>;
    static LevelTasks GetLevelTasks(int /*levelNum*/) { return {}; }
    static void LoadLevel(int /*levelNum*/) {}

    // None while no level has variants.
    static std::optional<ABTestVariant> GetABTestVariant(::Match3Type groupType, std::string_view groupKey, std::string_view abTestGroupId,
                                                         std::string_view levelKey) {
        return std::nullopt;
    }
};
