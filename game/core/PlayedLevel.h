#pragma once

#include <string>
#include <string_view>

#include "engine/scene/World.h"
#include "game/core/Match3Type.h"

// Which level is being played, or comes next. Whoever opens a level chooses it here first; all others only read.
struct PlayedLevel {
    // Its track has a key, but for the main story. Some levels are shown with another number.
    static void Choose(::Match3Type type, std::string_view key, int level, int shownInstead = 0);

    static inline WorldValue<::Match3Type> Match3Type{::Match3Type::Default};
    static inline WorldValue<std::string> LevelKey;
    static inline WorldValue<int> CurrentLevel;
    static inline WorldValue<int> CurrentOverrideLevel;   // shown instead, when not 0
    static inline WorldValue<bool> Completed;             // the level loaded last was won

    static bool IsOnTrack(::Match3Type type, std::string_view key) { return Match3Type == type && LevelKey.Get() == key; }
    static int ShownNumber() { return CurrentOverrideLevel ? CurrentOverrideLevel : CurrentLevel; }
};
