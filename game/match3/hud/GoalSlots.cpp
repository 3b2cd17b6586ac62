#include "game/match3/hud/GoalSlots.h"

void GoalSlots::Clear(SceneObject* container) {
    const std::vector<SceneObject*> slots = container->Children();
    for (SceneObject* slot : slots) {
        slot->SetActive(false);   // layouts pass it over at once
        Destroy(slot);
    }
}

UICollectTaskInfo* GoalSlots::Add(SceneObject* container, const SceneObject* slotTemplate, int goal) {
    SceneObject* copy = Clone(slotTemplate, container, Keep::LocalPlace);
    copy->SetActive(true);
    auto* slot = copy->Get<UICollectTaskInfo>();
    slot->SetIcon(goal);
    return slot;
}

void GoalSlots::Fill(SceneObject* container, const SceneObject* slotTemplate, const LevelLoadController::LevelTasks& tasks) {
    Clear(container);
    for (const auto& [words, goal] : tasks) Add(container, slotTemplate, goal.first)->SetData(goal.second);
}
