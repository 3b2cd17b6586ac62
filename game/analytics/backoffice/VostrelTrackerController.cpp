#include "game/analytics/backoffice/VostrelTrackerController.h"

#include "engine/base/Describe.h"

DESCRIBE(VostrelTracker::VostrelTrackerController) { type.Base<Component>(); }
