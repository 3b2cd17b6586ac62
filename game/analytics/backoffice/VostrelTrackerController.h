#pragma once

#include "game/core/MonoSingleton.h"

namespace VostrelTracker {

// Milestones on the player's way. None are set up yet.
class VostrelTrackerController : public MonoSingleton<VostrelTrackerController> {
 public:
    void TrackRegistrate() {}
    void TrackDayEvents(int now) {}
    void TrackSessionEvents() {}
    void TrackTutorialCompletedEvents() {}
    void TrackBankPopupEvents() {}
    void TrackLevelCompleteEvents() {}
};

}   // namespace VostrelTracker
