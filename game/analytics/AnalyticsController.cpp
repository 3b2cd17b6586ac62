#include "game/analytics/AnalyticsController.h"

#include "engine/base/Describe.h"

DESCRIBE(AnalyticsController) { type.Base<Component>(); }
