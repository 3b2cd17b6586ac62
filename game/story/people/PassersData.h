#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/WeightedRandom.h"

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
    float Weight() const { return weight; }
};

class PassersData : public Asset, public IWeightObject {
 public:
    std::vector<Ref<Cutscene::ConditionNode>> conditions;   // all must hold
    std::string characterName;
    float weight = 1;
    std::vector<WeightedName> logicCollection;              // idle assets
    std::vector<WeightedName> spawnCollection;              // waypoints

    float Weight() const override { return weight; }
    bool IsAvailable() const;
    bool CanGetRandomAction() const { return !logicCollection.empty(); }
    const WeightedName& GetRandomAction();
    const WeightedName& GetRandomSpawnPosition();

 private:
    WeightedDraw<WeightedName> actions, places;
};

class PassersDataBase : public Asset {
 public:
    std::vector<Ref<PassersData>> data;
    MinMaxValue countOnScene;                               // at first, and at most
    MinMaxValue delay;                                      // seconds before one comes
    PassersData* GetRandomPasserData();                     // none when there is nobody

 private:
    WeightedDraw<Ref<PassersData>> draw;
};

}   // namespace Passers
