#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"

#include "engine/base/Describe.h"

DESCRIBE(VostrelBackofficeAnalyticsController) { type.Base<Component>(); }
