#include "game/quests/journal/AreaData.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/player/GameController.h"
#include "game/quests/journal/AnimalAreaController.h"
#include "game/quests/journal/JournalController.h"

DESCRIBE(AreaData::SAreaData) {
    type.Fields<&AreaData::SAreaData::unlocked, &AreaData::SAreaData::key>();
}
DESCRIBE(AreaData) { type.Field<&AreaData::areas>(); }

void AreaData::Update() {
    GameController& game = *GameController::Instance();
    areas.clear();
    for (auto& area : game.AnimalAreaController()->animalAreas)
        if (auto* known = game.Journal()->GetAnimalArea(area.key); known && known->Unlocked) areas.push_back({true, area.key});
}

// A save may name areas that the park no longer has.
void AreaData::Apply() {
    GameController& game = *GameController::Instance();
    for (const SAreaData& saved : areas) {
        auto* area = game.Journal()->GetAnimalArea(saved.key);
        if (area && game.AnimalAreaController()->GetData(saved.key)) area->Unlocked = saved.unlocked;
        else Log::Warning("The park has no animal area '{}'", saved.key);
    }
}
