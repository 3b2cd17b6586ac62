/*
 * Plays cutscenes from a queue of stages whose front is the one in progress. ReadFromAsset fills
 * the queue, DoStart begins it, and EachFrame updates the front stage, removes it when finished
 * and starts the next. When the queue runs empty, Stop raises OnQueueFinished and runs the finish
 * callbacks. Nodes and callbacks may call back into this class, so queues are swapped out before
 * they are walked through.
 */
#include "game/story/cutscenes/ActionManager.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/quests/Quest.h"
#include "game/save/StorageController.h"
#include "game/story/cutscenes/QuestObject.h"
#include "game/story/cutscenes/nodes/DialogueNodes.h"
#include "game/story/cutscenes/nodes/TrackQuestCompletedNode.h"

DESCRIBE(ActionManager) { type.Base<Component>(); }

void ActionManager::Init() {
    StageQueue.clear();
    IsRunning = false;
    BeKnown();
}
void ActionManager::WhenDestroyed() {
    MonoSingleton::WhenDestroyed();
    BeForgotten();
}

bool ActionManager::ReadFromAsset(const std::string& folder, const std::string& assetName, Quests::Quest* parent, bool clear) {
    if (assetName.empty()) return false;
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    auto* scene = loader ? loader->GetActionAsset<Cutscene::QuestObject>(folder, assetName) : nullptr;
    if (!scene) return Log::Error("Asset not found {}", assetName), false;
    return ReadFromAsset(scene, parent, clear);
}

// A scene that gives way to another one ends here, and lets go of the people in it.
bool ActionManager::ReadFromAsset(Cutscene::QuestObject* scene, Quests::Quest* parent, bool clear) {
    if (!scene) return false;
    if (clear) {
        // The queue is emptied before the old scene stops, so a node that calls back in finds
        // nothing left of it. Just the front can be running. IsRunning stays set, and a DoStart
        // that follows therefore neither saves nor raises OnQueueStarted again.
        const auto dropped = std::exchange(StageQueue, {});
        if (!dropped.empty() && dropped.front()->IsRunning) dropped.front()->Stop();
    }
    const size_t waiting = StageQueue.size();   // those keep their quest, whose presents they give
    scene->GetActionStages(StageQueue);
    // With two stages waiting and a scene of three, indices 2 to 4 get the new quest.
    for (size_t i = waiting; i < StageQueue.size(); ++i) {
        StageQueue[i]->ParentQuest = parent;
        StageQueue[i]->ActionOwner = this;
    }
    return true;
}

// Nothing is saved while a scene runs, so the state that it begins with is, at the end of this frame. Its first step
// belongs to the next one.
bool ActionManager::DoStart() {
    // Something is playing already, so newly read stages simply wait their turn.
    if (IsRunning && !StageQueue.empty() && StageQueue.front()->IsRunning) return true;
    // Stop runs here as well, so that callbacks waiting for the end are called even if there was
    // nothing to play.
    if (StageQueue.empty()) return Stop(), false;
    if (!IsRunning) {
        if (StorageController* storage = StorageController::Instance()) {
            storage->SaveThisFrame();
            _waitsForSave = true;
        }
        IsRunning = true;
        OnQueueStarted->Raise();
    }
    StartFirst();
    return IsRunning;
}

void ActionManager::StartFirst() {
    while (!StageQueue.empty() && !StageQueue.front()->Start()) StageQueue.erase(StageQueue.begin());   // one without nodes
    IsRunning = !StageQueue.empty();
    if (!IsRunning) Stop();
}

bool ActionManager::Stop() {
    const auto dropped = std::exchange(StageQueue, {});
    IsRunning = false;
    for (auto& stage : dropped)
        if (stage->IsRunning) stage->Stop();
    OnQueueFinished->Raise();
    // Taken out first: a callback may begin another scene and register a new callback, which then
    // belongs to that scene's end and not to this round.
    const auto callbacks = std::exchange(OnFinishCallback.Get(), {});
    for (auto& callback : callbacks) callback();
    return true;
}

void ActionManager::EachFrame() {
    // The order of the tests matters: the wait for the save is used up only in a frame that is
    // running and not paused. A scene paused right after its start still skips one frame after the
    // pause.
    if (!IsRunning || _isPaused || std::exchange(_waitsForSave, false)) return;
    if (StageQueue.empty()) return void(Stop());
    const auto stage = StageQueue.front();   // a step may end the scene
    stage->Update();
    // After a node has stopped or replaced the scene, the front is no longer this stage and must
    // not be erased.
    if (!stage->IsFinished || StageQueue.empty() || StageQueue.front() != stage) return;
    StageQueue.erase(StageQueue.begin());
    StartFirst();
    // StartFirst may have called Stop, whose callbacks can begin the next scene. IsRunning is then
    // true again and the save waits for that one's end.
    if (!IsRunning && StorageController::HasInstance()) StorageController::Instance()->SaveAll(false);   // what was seen stays seen
}

void ActionManager::AddNodeAtFinish(std::unique_ptr<Cutscene::ActionNode> node) {
    if (!StageQueue.empty()) StageQueue.back()->Add(std::move(node));
}

void ActionManager::AddQuestFinishFinalActions(Quests::Quest*) {
    auto report = std::make_unique<Cutscene::TrackQuestCompletedNode>();
    // The report must not hold up nodes that are added behind it.
    report->DoNotWaitForFinish = true;
    AddNodeAtFinish(std::move(report));
}

void ActionManager::FinishActionYetNotFoundType(const std::type_info* kind) {
    if (StageQueue.empty()) return;
    // The copy keeps the stage alive if a forced node empties the queue. Stages behind the front
    // are not touched.
    const auto stage = StageQueue.front();
    stage->ForceFinishUpTo(kind);
}
// Stops short of the first HideTextNode, which stays in the queue and is played normally.
void ActionManager::SkipDialogActions() { FinishActionYetNotFoundType(&typeid(Cutscene::HideTextNode)); }
