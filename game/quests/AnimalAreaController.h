#pragma once

namespace Quests {
class QuestSystem;
}

// Joins the animal areas with their quests. There are none yet.
class AnimalAreaController {
 public:
    void LoadFromQuestSystem(const Quests::QuestSystem& quests) {}
};
