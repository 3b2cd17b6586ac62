#pragma once

#include <functional>

#include "game/core/GenericConstant.h"

// What all ways of giving a level up have in common.
struct LevelEnd {
    static void CountFail();     // of the track that is played
    static bool IsEventOver();   // whose level this is: another try would be for nothing
    // The last of the level's task logics chooses between the two; an event's may ask the player first. Once that is over, there
    // is only the exit.
    static void AskWayOut(std::function<void()> tryAgain, std::function<void()> exit);
    static void OpenTryAgain();
    // The sad keeper steps aside meanwhile.
    static void GoToBank(const IntConstant& sourceTypeId, const IntConstant& sourceId, std::function<void()> whenBack = {});
};
