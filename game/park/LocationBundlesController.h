#pragma once

#include "game/core/InitialBundleTasks.h"

// Chooses the bundles of the story's location. The park has one location yet, and its scene brings the art along.
class LocationBundlesController {
 public:
    static void CreateTasks(BundleTasks& tasks) {}
};
