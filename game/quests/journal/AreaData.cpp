#include "game/quests/journal/AreaData.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/quests/journal/AnimalAreaController.h"
#include "game/quests/journal/JournalController.h"

DESCRIBE(AreaData::SAreaData) {
    type.Fields<&AreaData::SAreaData::unlocked, &AreaData::SAreaData::key>();
}
DESCRIBE(AreaData) { type.Field<&AreaData::areas>(); }

void AreaData::Update() {
    areas.clear();
    for (auto& area : AnimalAreaController::Instance()->animalAreas)
        if (auto* known = JournalController::Instance()->GetAnimalArea(area.key); known && known->Unlocked) areas.push_back({true, area.key});
}

// A save may name areas that the park no longer has.
void AreaData::Apply() {
    for (const SAreaData& saved : areas) {
        auto* area = JournalController::Instance()->GetAnimalArea(saved.key);
        if (area && AnimalAreaController::Instance()->GetData(saved.key)) area->Unlocked = saved.unlocked;
        else Log::Warning("The park has no animal area '{}'", saved.key);
    }
}
