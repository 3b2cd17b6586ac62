#pragma once

#include <string>
#include <string_view>

#include "game/core/Match3Type.h"

enum class ComparerType { Equal, GreaterEqual, LessEqual, Greater, Less };

// The address of a level, for content that waits for it.
struct LevelCondition {
    Match3Type match3Type = Match3Type::Default;
    std::string match3TypeKey;
    int match3Level = 0;
    std::string abGroup;

    bool IsEqual(Match3Type type, std::string_view typeKey, int level) const;
    // On the same track, and its level compares so with this one.
    bool IsReady(ComparerType comparerType, Match3Type type, std::string_view typeKey, int level) const;
};
