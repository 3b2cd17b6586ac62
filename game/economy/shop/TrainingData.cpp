#include "game/economy/shop/TrainingData.h"

#include "engine/base/Describe.h"

DESCRIBE(Training::CutsceneState) {
    type.Value("NotOpen", Training::CutsceneState::NotOpen);
    type.Value("Finished", Training::CutsceneState::Finished);
}
DESCRIBE(TrainingData::STraining) {
    type.Field("key", &TrainingData::STraining::key);
    type.Field("status", &TrainingData::STraining::status);
    type.Field("progress", &TrainingData::STraining::progress);
    type.Field("cutsceneState", &TrainingData::STraining::cutsceneState);
}
DESCRIBE(TrainingData) {
    type.Field("isAvailable", &TrainingData::isAvailable);
    type.Field("isTrainingFUEWatched", &TrainingData::isTrainingFUEWatched);
    type.Field("trainings", &TrainingData::trainings);
}
