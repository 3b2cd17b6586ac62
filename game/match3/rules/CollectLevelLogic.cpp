/*
 * Builds the goals of a level from its FieldData, passes cleared pieces to them and decides when
 * the level is won. Initialize fills TaskList and gives each goal a slot in the panel. Collect
 * starts a coroutine on the first unfinished goal with the id of the piece. Main goals answer
 * through two events: OnUpdate refreshes the panel, and OnComplete leads to CheckComplete. The
 * same list also tells which pieces may be replaced and where a rainbow lands beside a goal.
 */
#include "game/match3/rules/CollectLevelLogic.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectibleMiniLogic.h"
#include "game/match3/goals/HiddenElemMiniLogic.h"
#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/pieces/lizard/LizardMiniLogic.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(CollectLevelLogic) { type.Base<LevelLogic>(); }

// --- its goals

void CollectLevelLogic::Initialize(const FieldData& fieldData) {
    LevelLogic::Initialize(fieldData);
    // Must come before the loop, which makes the panel slots from TaskList.
    AddGoals(fieldData);
    for (auto& task : TaskList) HUDController::AddSlotToCollectPanel(task->TargetId, task->Need());
    rainbowTarget = {fieldData.rainbowProbability.probability, fieldData.rainbowProbability.sides};
}

// In the order in which they stand beside the board.
void CollectLevelLogic::AddGoals(const FieldData& fieldData) {
    // An id that is no known piece is dropped without a word, so no goal waits for something that
    // cannot come.
    auto add = [this](int id, int need) {
        if (HasPiece(id)) AddTask(std::make_shared<PanelCollectingTask>(id, need));
    };
    for (const CollectibleItem& item : fieldData.collectibleItems) {
        // An unknown item gets neither goal nor mini logic; a known one that is not collectible
        // still gets its mini logic.
        if (!HasPiece(item.id)) continue;
        if (item.collectible) add(item.id, item.total);
        AddMiniLogic<CollectibleMiniLogic>()->Initialize(item, fieldData);
    }
    const Jam& jam = fieldData.jam;
    if (jam.max != 0 || jam.chance != 0 || jam.total != 0)
        if (int id = jam.GoalId(); id != Constants::Null) add(id, jam.total);
    // The third goal is added first, and a count of 0 or less means there is no such goal.
    for (const Goal& goal : {fieldData.goal3, fieldData.goal2, fieldData.goal1})
        if (goal.count > 0) add(goal.colorId, goal.count);
    if (int coins = fieldData.CountGroundCoins(); coins > 0) add(Constants::Ground, coins);
    if (auto* pictures = GetMatch3MiniLogic<HiddenElemMiniLogic>())
        AddTask(std::make_shared<PhotopartPanelCollectingTask>(Constants::PhotoPart, pictures->NeedCollectCount()));
    if (auto* lizards = GetMatch3MiniLogic<LizardMiniLogic>()) AddTask(std::make_shared<PanelCollectingTask>(Constants::Lizard, lizards->NeedCollectCount()));
}

void CollectLevelLogic::AddTask(std::shared_ptr<CollectingTask> task) {
    // Goals that are not main stay silent towards the panel, but they are in the list and still
    // count in Collect and IsComplete.
    if (task->Main()) {
        task->OnUpdate.Add(this, &CollectLevelLogic::TaskUpdated);
        task->OnComplete.Add(this, &CollectLevelLogic::TaskCompleted);
    }
    TaskList.push_back(std::move(task));
}
void CollectLevelLogic::RemoveTask(const CollectingTask* task) {
    auto found = std::ranges::find(TaskList, task, [](auto& each) { return each.get(); });
    if (found == TaskList.end()) return;
    // CollectFor may hold the goal after it has left the list; without this it would go on calling
    // back.
    StopListening(**found);
    TaskList.erase(found);
}
void CollectLevelLogic::StopListening(CollectingTask& task) {
    task.OnUpdate.Remove(this, &CollectLevelLogic::TaskUpdated);
    task.OnComplete.Remove(this, &CollectLevelLogic::TaskCompleted);
}

CollectingTask* CollectLevelLogic::GetTask(int id) const {
    auto found = std::ranges::find(TaskList, id, [](auto& each) { return each->TargetId; });
    return found == TaskList.end() ? nullptr : found->get();
}
std::vector<Ref<CollectingTask>> CollectLevelLogic::GetMainTaskList() const {
    std::vector<Ref<CollectingTask>> tasks;
    for (auto& task : TaskList)
        if (task->Main()) tasks.emplace_back(task.get());
    return tasks;
}

// --- pieces that are cleared

bool CollectLevelLogic::Collect(const CollectItemData& data) {
    for (auto& task : TaskList) {
        // One piece counts for one goal. With two goals for the same id, the second gets nothing
        // until the first is complete.
        if (task->TargetId != data.id || task->Complete()) continue;
        // The count changes later, inside the coroutine; true means only that a goal has taken the
        // piece.
        Run(CollectFor(task, data));
        return true;
    }
    return false;
}

// The goal may be taken from the list while a piece is on its way to it.
Routine CollectLevelLogic::CollectFor(std::shared_ptr<CollectingTask> task, CollectItemData data) {
    co_await task->CollectAction(std::move(data));
}

void CollectLevelLogic::TaskUpdated(CollectingTask* task) {
    HUDController::SetCollectPanelSlotData(task->TargetId, task->Collected(), task->Need());
}
void CollectLevelLogic::TaskCompleted(CollectingTask* task) {
    // Comes first, so that later changes to a finished goal no longer reach the panel or end it a
    // second time.
    StopListening(*task);
    // The last goal has no sound of its own here, as the level is then complete.
    if (!IsComplete()) AudioAssistant::Shot("GoalDone");
    CheckComplete();
}
void CollectLevelLogic::UpdateCollectingDataInHUD() const {
    for (auto& task : TaskList) HUDController::SetCollectPanelSlotData(task->TargetId, task->Collected(), task->Need());
}

// --- what others want to know

bool CollectLevelLogic::IsComplete() const {
    // A goal that is not needed counts as met. With an empty list all_of is true, and the mini
    // logics alone decide.
    auto isMet = [](auto& task) { return !task->IsNeedToComplete() || task->CompleteProcces(); };
    return std::ranges::all_of(TaskList, isMet) && IsAllMiniLogicsComplete();
}
bool CollectLevelLogic::CollectionItem(int id) const {
    return std::ranges::any_of(TaskList, [id](auto& task) { return task->Main() && task->TargetId == id; });
}
bool CollectLevelLogic::CanReplaceItem(int id) const {
    // A single goal that objects is enough to keep the piece.
    return std::ranges::all_of(TaskList, [id](auto& task) { return task->CanReplace(id); });
}
bool CollectLevelLogic::CheckId(const Chip& chip) const { return GetTask(chip.id) != nullptr; }

// --- the rainbow of a full bottle

bool CollectLevelLogic::IsTarget(const Slot& slot) const {
    // With no sides given, no slot is a target.
    return slot.GetChip() && std::ranges::any_of(rainbowTarget.sides, [&](Side side) {
               const Slot* near = slot.GetNearSlot(side);
               return near && near->GetChip() && CheckId(*near->GetChip());
           });
}

Slot* CollectLevelLogic::GetRandomSlotToReplaceChipByRainbow() {
    // If the roll misses, or no slot lies beside a goal piece, the search of the base class runs
    // without that condition.
    if (static_cast<float>(Utils::Chance().Below(100)) <= rainbowTarget.rainbowProbability)
        if (Slot* slot = FieldAssistant::main->GetRandomSlotToReplaceChip(RainbowSearch([this](const Slot& slot) { return IsTarget(slot); })))
            return slot;
    return LevelLogic::GetRandomSlotToReplaceChipByRainbow();
}

void CollectLevelLogic::WhenDestroyed() {
    LevelLogic::WhenDestroyed();
    // This gives up only the list's share of a goal; a CollectFor still under way keeps its own
    // until it ends.
    for (; !TaskList.empty(); TaskList.pop_back()) TaskList.back()->Dispose();
}
