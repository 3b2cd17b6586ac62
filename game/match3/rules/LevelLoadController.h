#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/core/Match3Type.h"
#include "game/core/MonoSingleton.h"
#include "game/match3/rules/LevelsBalance.h"

struct FieldData;

// Which level is being played, or comes next. Whoever opens a level says so here first.
class LevelLoadController : public MonoSingleton<LevelLoadController> {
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

    static void EnterLevel(int levelNum);   // loads it and brings its board in
    static void LoadLevel(int levelNum);
    static void LoadLevel(const FieldData& fieldData);
    static bool IsABTestLevel() { return !CurrentABGroupId->empty() && CurrentABVariant.Get().has_value(); }

    // None while no level has variants.
    static std::optional<ABTestVariant> GetABTestVariant(::Match3Type groupType, std::string_view groupKey, std::string_view abTestGroupId,
                                                         std::string_view levelKey) {
        return std::nullopt;
    }

    bool AutoLoad = false;   // the player's next level, as soon as the scene begins

    void WhenStarted() override;
};
