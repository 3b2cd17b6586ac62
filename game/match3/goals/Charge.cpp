#include "game/match3/goals/Charge.h"

#include <utility>

#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/TargetHiddenTask.h"
#include "game/match3/rules/CollectLevelLogic.h"

static CollectLevelLogic* Rules() { return dynamic_cast<CollectLevelLogic*>(SessionAssistant::logic.Get().Get()); }

CollectingTask* Charge::Ask(int colour, int count, SceneObject& machine) {
    End();
    if (!Rules()) return nullptr;
    task = std::make_shared<TargetHiddenTask>(colour, count, &machine);
    Rules()->AddTask(task);
    return task.get();
}

void Charge::End() {
    auto ended = std::exchange(task, nullptr);
    if (!ended) return;
    if (Rules()) Rules()->RemoveTask(ended.get());
    ended->Dispose();
}
