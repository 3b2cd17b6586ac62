#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "game/analytics/milestones/TrackerEvents.h"

namespace VostrelTracker {

// The milestones, in the order in which they are looked at.
class VostrelTrackerSettings : public Asset {
 public:
    bool logEnabled = false;
    std::vector<Ref<TrackerEvent>> events;
};

}   // namespace VostrelTracker
