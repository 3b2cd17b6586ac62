#include "game/match3/hud/UILevelProgressPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/animation/StateMachine.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/hud/LevelTitle.h"
#include "game/match3/hud/UICollectTaskInfo.h"

DESCRIBE(UILevelProgressPanel) {
    type.Base<Component>();
    type.Fields<&UILevelProgressPanel::LevelNumLabel,
                &UILevelProgressPanel::MovesCountLabel, &UILevelProgressPanel::TimeLeftLabel,
                &UILevelProgressPanel::AlertsGlow, &UILevelProgressPanel::CollectSlotsContainer,
                &UILevelProgressPanel::CollectSlotTemplate, &UILevelProgressPanel::AnimatedAnimalObject>();
}

void UILevelProgressPanel::SetLevelNum(int levelNum) { LevelNumLabel->text = LevelTitle::Of(levelNum); }
void UILevelProgressPanel::SetMovesCount(int count) { MovesCountLabel->text = std::to_string(count); }
void UILevelProgressPanel::SetTimeLeft(float time) { TimeLeftLabel->text = ToTimerFormat(std::max(0.f, time)); }

std::string UILevelProgressPanel::ToTimerFormat(float seconds) {
    const int whole = static_cast<int>(std::floor(seconds));
    return fmt::format("{:02}:{:02}", whole / 60, whole % 60);
}

void UILevelProgressPanel::SetTimeLimitMode(bool enabled) {
    MovesCountLabel->object->Parent()->SetActive(!enabled);
    TimeLeftLabel->object->Parent()->SetActive(enabled);
}

UICollectTaskInfo* UILevelProgressPanel::AddSlot(int chipId) {
    SceneObject* copy = Clone(CollectSlotTemplate.Get(), CollectSlotsContainer, Keep::LocalPlace);
    copy->SetActive(true);
    auto* slot = copy->Get<UICollectTaskInfo>();
    slot->SetIcon(chipId);
    if (UICollectTaskInfo* earlier = GetSlot(chipId)) Destroy(earlier->object);   // a goal has one slot
    _slots[chipId] = slot;
    return slot;
}

UICollectTaskInfo* UILevelProgressPanel::GetSlot(int id) const {
    auto found = _slots.find(id);
    return found == _slots.end() ? nullptr : found->second.Get();
}

void UILevelProgressPanel::ResetAll() {
    for (auto& [id, slot] : _slots)
        if (slot) Destroy(slot->object);
    _slots.clear();
}

void UILevelProgressPanel::HideCollectSlots() {
    for (auto& [id, slot] : _slots)
        if (slot) slot->object->SetActive(false);
}

void UILevelProgressPanel::Show() {
    if (object->IsActive()) return;
    object->SetActive(true);
    SetEnabled(true);
}
void UILevelProgressPanel::Hide() { object->SetActive(false); }
