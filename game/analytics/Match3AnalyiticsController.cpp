#include "game/analytics/Match3AnalyiticsController.h"

#include "engine/base/Describe.h"

DESCRIBE(Match3AnalyiticsController) { type.Base<Component>(); }
