#include "game/tutorials/levels/Match3FUEController.h"

#include "engine/base/Describe.h"

DESCRIBE(Match3Engine::FUEController) { type.Base<Component>(); }
