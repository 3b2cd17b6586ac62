#include "game/economy/shop/TrainingController.h"

#include "engine/base/Describe.h"

DESCRIBE(Training::TrainingController) { type.Base<Component>(); }
DESCRIBE(Training::TrainingSettings) {
    type.Base<Asset>();
    type.Field("questIDToUnlockTraining", &Training::TrainingSettings::questIDToUnlockTraining);
    type.Field("trainingFUEName", &Training::TrainingSettings::trainingFUEName);
}
