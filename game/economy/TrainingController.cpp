#include "game/economy/TrainingController.h"

#include "engine/base/Describe.h"

DESCRIBE(Training::TrainingController) { type.Base<Component>(); }
