#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"
#include "game/economy/shop/UpgradableItem.h"

namespace Training {

struct TrainingItem {
    std::string key;
    UpgradableItemWithPrice upgrade;
};

class TrainingSettings : public Asset {
 public:
    std::string questIDToUnlockTraining;
    std::string trainingFUEName = "open_training";
    std::vector<std::unique_ptr<TrainingItem>> trainings;
};

// Teaches the animals. There is nothing to teach yet.
class TrainingController : public MonoSingleton<TrainingController> {
 public:
    Ref<TrainingSettings> settings;
    bool isAvailable = false;
    bool isTrainingFUEWatched = false;

    bool IsAnyTrainingAvailable() const { return false; }
    void TryIncreaseCurrentTrainingItemProgress() {}
};

}   // namespace Training
