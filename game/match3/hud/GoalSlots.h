#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/scene/World.h"
#include "game/match3/hud/UICollectTaskInfo.h"
#include "game/match3/levels/LevelLoadController.h"

// The goals of a level as windows show them: copies of one template in a row.
struct GoalSlots {
    static void Clear(SceneObject* container);
    static UICollectTaskInfo* Add(SceneObject* container, const SceneObject* slotTemplate, int goal);
    // What a level wants, before it begins.
    static void Fill(SceneObject* container, const SceneObject* slotTemplate, const LevelLoadController::LevelTasks& tasks);
};
