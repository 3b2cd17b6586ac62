#include "game/story/people/PassersData.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/story/cutscenes/Node.h"

using namespace Passers;

DESCRIBE(Passers::MinMaxValue) {
    type.Field("min", &MinMaxValue::min);
    type.Field("max", &MinMaxValue::max);
}
DESCRIBE(Passers::WeightedName) {
    type.Field("name", &WeightedName::name);
    type.Field("weight", &WeightedName::weight);
}
DESCRIBE(Passers::PassersData) {
    type.Base<Asset>();
    type.Field("conditions", &PassersData::conditions);
    type.Field("characterName", &PassersData::characterName);
    type.Field("weight", &PassersData::weight);
    type.Field("logicCollection", &PassersData::logicCollection);
    type.Field("spawnCollection", &PassersData::spawnCollection);
}
DESCRIBE(Passers::PassersDataBase) {
    type.Base<Asset>();
    type.Field("data", &PassersDataBase::data);
    type.Field("countOnScene", &PassersDataBase::countOnScene);
    type.Field("delay", &PassersDataBase::delay);
}

float MinMaxValue::Random() const { return World::Current().random.Between(min, max); }

bool PassersData::IsAvailable() const {
    return std::all_of(conditions.begin(), conditions.end(), [](auto& condition) {
        condition->Update();
        return condition->GetState();
    });
}
const WeightedName& PassersData::GetRandomAction() { return logicCollection.at(static_cast<size_t>(actions.Draw(logicCollection))); }
const WeightedName& PassersData::GetRandomSpawnPosition() { return spawnCollection.at(static_cast<size_t>(places.Draw(spawnCollection))); }

PassersData* PassersDataBase::GetRandomPasserData() {
    const int drawn = draw.Draw(data);
    return drawn < 0 ? nullptr : data[static_cast<size_t>(drawn)].Get();
}
