#include "game/match3/goals/TaskDataBase.h"

#include "engine/base/Describe.h"

DESCRIBE(TaskDataBase::TaskData) {
    type.Field("name", &TaskDataBase::TaskData::name);
    type.Field("id", &TaskDataBase::TaskData::id);
    type.Field("localizationKey", &TaskDataBase::TaskData::localizationKey);
    type.Field("icon", &TaskDataBase::TaskData::icon);
    type.Field("nearWinValue", &TaskDataBase::TaskData::nearWinValue);
    type.Field("piece", &TaskDataBase::TaskData::piece);
}
DESCRIBE(TaskDataBase) {
    type.Base<Asset>();
    type.Field("generalNearWinValue", &TaskDataBase::generalNearWinValue);
    type.Field("taskDatas", &TaskDataBase::taskDatas);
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
