#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/OneInGame.h"
#include "game/quests/QuestSystem.h"

struct AnimalAreaData {
    std::string key;
    Quests::AnimalAreaPack* questPack = nullptr;
};

// Joins the animal areas with their quests.
class AnimalAreaController : public OneInGame<AnimalAreaController> {
 public:
    std::vector<AnimalAreaData> animalAreas;

    void LoadFromQuestSystem(const Quests::QuestSystem& quests) {
        for (auto& pack : quests.AnimalAreaPacks) animalAreas.push_back({pack->Id, pack.get()});
    }
    AnimalAreaData* GetData(std::string_view key) {   // none: it has no quests
        for (AnimalAreaData& area : animalAreas)
            if (area.key == key) return &area;
        return nullptr;
    }
};
