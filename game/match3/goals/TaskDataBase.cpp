#include "game/match3/goals/TaskDataBase.h"

#include "engine/base/Describe.h"

DESCRIBE(TaskDataBase::TaskData) {
    type.Fields<&TaskDataBase::TaskData::name, &TaskDataBase::TaskData::id, &TaskDataBase::TaskData::localizationKey,
                &TaskDataBase::TaskData::icon, &TaskDataBase::TaskData::nearWinValue, &TaskDataBase::TaskData::piece>();
}
DESCRIBE(TaskDataBase) {
    type.Base<Asset>();
    type.Fields<&TaskDataBase::generalNearWinValue, &TaskDataBase::taskDatas>();
}

const TaskDataBase::TaskData* TaskDataBase::Find(int id) const {
    for (const TaskData& task : taskDatas)
        if (task.id == id) return &task;
    return nullptr;
}

std::optional<std::string> TaskDataBase::GetNameByID(int id) const {
    const TaskData* task = Find(id);
    return task ? std::optional(task->name) : std::nullopt;
}
std::optional<std::string> TaskDataBase::GetLocalizationKeyByID(int id) const {
    const TaskData* task = Find(id);
    return task ? std::optional(task->localizationKey) : std::nullopt;
}
Sprite* TaskDataBase::GetIconByID(int id) const {
    const TaskData* task = Find(id);
    return task ? task->icon.Get() : nullptr;
}
std::optional<float> TaskDataBase::GetNearWinValueByID(int id) const {
    const TaskData* task = Find(id);
    return task ? std::optional(task->nearWinValue) : std::nullopt;
}
std::string TaskDataBase::GetPieceByID(int id) const {
    const TaskData* task = Find(id);
    return task ? task->piece : "";
}
int TaskDataBase::GetIDByName(std::string_view name) const {
    for (const TaskData& task : taskDatas)
        if (task.name == name) return task.id;
    return 0;
}
