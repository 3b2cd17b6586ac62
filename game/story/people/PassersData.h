#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

namespace Cutscene {
class ConditionNode;
}

// Who comes to the park, how often, and what for.
namespace Passers {

struct MinMaxValue {
    float min = 0, max = 0;
    float Random() const;
};

// A name that is drawn as often as its weight says.
struct WeightedName {
    std::string name;
    float weight = 1;
};

class PassersData : public Asset {
 public:
    std::vector<Ref<Cutscene::ConditionNode>> conditions;   // all must hold
    std::string characterName;
    float weight = 1;
    std::vector<WeightedName> logicCollection;              // idle assets
    std::vector<WeightedName> spawnCollection;              // waypoints

    bool IsAvailable() const;
    bool CanGetRandomAction() const { return !logicCollection.empty(); }
    const WeightedName& GetRandomAction() const;
    const WeightedName& GetRandomSpawnPosition() const;
};

class PassersDataBase : public Asset {
 public:
    std::vector<Ref<PassersData>> data;
    MinMaxValue countOnScene;                               // at first, and at most
    MinMaxValue delay;                                      // seconds before one comes
    PassersData* GetRandomPasserData() const;               // none when there is nobody
};

}   // namespace Passers
