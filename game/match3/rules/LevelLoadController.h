#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/World.h"
#include "game/core/Match3Type.h"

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

    // None while no level has variants.
    static std::optional<ABTestVariant> GetABTestVariant(::Match3Type groupType, std::string_view groupKey, std::string_view abTestGroupId,
                                                         std::string_view levelKey) {
        return std::nullopt;
    }
};
