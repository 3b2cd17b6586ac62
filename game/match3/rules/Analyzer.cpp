#include "game/match3/rules/Analyzer.h"

#include "engine/base/Describe.h"

DESCRIBE(Analyzer) { type.Base<LevelMiniLogic>(); }
