#include "game/match3/hud/UICollectTaskInfo.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/goals/TaskDataBase.h"

DESCRIBE(UICollectTaskInfo) {
    type.Base<Component>();
    type.Fields<&UICollectTaskInfo::Need, &UICollectTaskInfo::Count, &UICollectTaskInfo::Icon,
                &UICollectTaskInfo::CompleteIcon, &UICollectTaskInfo::Counter>();
}

void UICollectTaskInfo::SetData(int count) {
    Count = count;
    Counter->text = std::to_string(count);
}

void UICollectTaskInfo::SetData(int count, int need) {
    Need = need;
    Count = count;
    const bool isComplete = count >= need;
    Counter->text = isComplete ? fmt::format("{}/{}", need, need) : std::to_string(need - count);
    Counter->object->SetActive(!isComplete);
    if (CompleteIcon) CompleteIcon->object->SetActive(isComplete);
}

void UICollectTaskInfo::SetIcon(int id) {
    auto* loader = AssetBundlesLoader::Instance();
    auto* tasks = loader ? loader->GetTaskSettings() : nullptr;
    Icon->sprite = tasks ? tasks->GetIconByID(id) : nullptr;
    if (!Icon->sprite) Log::Error("Goal {} has no picture", id);
}

Vec3 UICollectTaskInfo::GetPos() const {
    const UIImage* image = object->GetBelow<UIImage>();
    const SceneObject& shown = image ? *image->object : *object;
    Vec2 center = shown.Position();
    if (const UIRect* rect = shown.Get<UIRect>()) center = shown.ToWorld(Vec3(rect->LocalRect().Center()));
    return center;
}
