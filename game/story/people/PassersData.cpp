#include "game/story/people/PassersData.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/story/cutscenes/Node.h"
#include "game/story/people/ParkChance.h"

using namespace Passers;

DESCRIBE(Passers::MinMaxValue) {
    type.Fields<&MinMaxValue::min, &MinMaxValue::max>();
}
DESCRIBE(Passers::WeightedName) {
    type.Fields<&WeightedName::name, &WeightedName::weight>();
}
DESCRIBE(Passers::PassersData) {
    type.Base<Asset>();
    type.Fields<&PassersData::conditions, &PassersData::characterName, &PassersData::weight,
                &PassersData::logicCollection, &PassersData::spawnCollection>();
}
DESCRIBE(Passers::PassersDataBase) {
    type.Base<Asset>();
    type.Fields<&PassersDataBase::data, &PassersDataBase::countOnScene, &PassersDataBase::delay>();
}

float MinMaxValue::Random() const { return ParkChance().Between(min, max); }

bool PassersData::IsAvailable() const {
    return std::all_of(conditions.begin(), conditions.end(), [](auto& condition) {
        condition->Update();
        return condition->GetState();
    });
}
// None in an empty list.
template <class T, class Weight>
static const T* Draw(const std::vector<T>& items, Weight&& weight) {
    std::vector<float> weights;
    for (const T& item : items) weights.push_back(weight(item));
    const int drawn = DrawByWeight(weights);
    return drawn < 0 ? nullptr : &items[static_cast<size_t>(drawn)];
}
static const WeightedName& DrawName(const std::vector<WeightedName>& names) {
    const WeightedName* drawn = Draw(names, [](auto& each) { return each.weight; });
    return drawn ? *drawn : names.at(0);
}
const WeightedName& PassersData::GetRandomAction() const { return DrawName(logicCollection); }
const WeightedName& PassersData::GetRandomSpawnPosition() const { return DrawName(spawnCollection); }

PassersData* PassersDataBase::GetRandomPasserData() const {
    const Ref<PassersData>* drawn = Draw(data, [](auto& each) { return each->weight; });
    return drawn ? drawn->Get() : nullptr;
}
