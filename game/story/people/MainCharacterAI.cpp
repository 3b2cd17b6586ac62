#include "game/story/people/MainCharacterAI.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "game/core/GameRun.h"
#include "game/core/GeneralSettings.h"
#include "game/core/StoryScenes.h"
#include "game/quests/QuestSystem.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/cutscenes/QuestObject.h"
#include "game/story/people/ParkChance.h"
#include "game/story/people/PassersData.h"

DESCRIBE(MainCharacterAI) {
    type.Base<Component>();
    type.Fields<&MainCharacterAI::MainCharacter, &MainCharacterAI::IgnoreDisable, &MainCharacterAI::IgnoreChapter>();
}

void MainCharacterAI::WhenStarted() {
    if (IsEnabled() && MainCharacter && GameRun::Instance()) GameRun::Instance()->OnMatch3Completed.Add(this, &MainCharacterAI::LoadAfterMatch3Actions);
}

bool MainCharacterAI::TryRenameCharacterName(std::string& name) {
    if (characterName.empty()) return false;
    name = characterName;
    return true;
}

// --- what there is to do

// Most characters lack most of them, so a missing one is no mistake.
static Cutscene::IdleObject* FindIdles(const std::string& name) {
    return World::Current().Part<Assets>().Get<Cutscene::IdleObject>("settings", std::string(MainCharacterAI::ACTION_SCRIPTABLE_PATH) + "/" + name);
}
bool MainCharacterAI::HasActionStages(const std::string& name) const { return FindIdles(name) != nullptr; }

std::string MainCharacterAI::GetDefaultActionName(const std::string& base) const {
    if (!idleChapter.empty()) return base + "_" + idleChapter;
    const auto* story = Quests::QuestSystem::HasInstance() ? Quests::QuestSystem::Instance() : nullptr;
    if (IgnoreChapter || !story) return base;
    const std::string ofChapter = base + "_" + story->CurrentChaperId;
    const Quests::Chapter* chapter = story->GetCurrentChapter();
    const std::string ofDay = ofChapter + "_" + std::to_string(chapter ? chapter->CurrentDayId : 0);
    return HasActionStages(ofDay) ? ofDay : ofChapter;
}

void MainCharacterAI::Own(ActionStage& stage) {
    stage.Owner = ActionStage::StageType::Character;
    stage.ActionOwner = this;
    stage.BaseWeight = stage.Weight;
}

bool MainCharacterAI::AddActionStage(const std::string& name, bool clone) {
    Cutscene::IdleObject* idles = FindIdles(name);
    if (!idles) return false;
    Stages added;
    idles->GetActionStages(added);
    for (auto& stage : added) {
        const bool isKnown = std::any_of(AvailableActions.begin(), AvailableActions.end(), [&](auto& known) { return known->Name == stage->Name; });
        if (isKnown) continue;
        Own(*stage);
        AvailableActions.push_back(clone ? stage->DuplicateWithConditions(true) : stage);
    }
    return true;
}
void MainCharacterAI::RemoveActionsStage(std::string_view name) {
    std::erase_if(AvailableActions, [&](auto& stage) { return stage->Name == name; });
}

// Many visitors may play what one asset says, so each has a copy of his own.
bool MainCharacterAI::LoadDefaultActions() {
    ClearActions();
    std::string name = GetDefaultActionName(characterName + ACTIONS_DEFAULT);
    if (passerData && passerData->CanGetRandomAction()) name = passerData->GetRandomAction().name;
    const bool found = AddActionStage(name, passerData != nullptr);
    _ClearAfterRun = false;
    DebugLog("{} Running", name);
    AiIsRunning = true;
    return found;
}

void MainCharacterAI::LoadStartGameActions() {
    ClearActions();
    if (!AddActionStage(characterName + ACTIONS_START_GAME, false)) return void(LoadDefaultActions());
    AiIsRunning = _ClearAfterRun = true;
}
void MainCharacterAI::LoadAfterMatch3Actions(bool win) {
    ClearActions();
    AddActionStage(GetDefaultActionName(characterName + (win ? ACTIONS_AFTER_MATCH3_WIN : ACTIONS_AFTER_MATCH3_LOSE)), false);
    AiIsRunning = _ClearAfterRun = true;
}

// --- choosing

// Who has nothing to do is not in the park, unless a scene needs him.
void MainCharacterAI::AddRandomActionToQueue() {
    if (AvailableActions.empty() && !LoadDefaultActions()) {
        if (!StoryScenes::IsScenePlaying()) object->SetActive(false);
        return;
    }
    std::vector<float> weights;
    for (auto& stage : AvailableActions) weights.push_back(stage->UpdateConditions() ? static_cast<float>(stage->Weight) : 0.f);
    const int drawn = DrawByWeight(weights);
    if (drawn >= 0) ActionQueue.push_back(AvailableActions[static_cast<size_t>(drawn)]->Duplicate(false));
}

void MainCharacterAI::GetNextAction() {
    if (ActionQueue.empty()) AddRandomActionToQueue();
    if (ActionStage* next = GetCurrentAction(); next && !next->IsRunning && !next->Start()) ActionQueue.clear();
}

void MainCharacterAI::CheckConditions() {
    bool canGoOn = false;
    for (auto& stage : AvailableActions) canGoOn |= stage->UpdateConditions();
    if (_ClearAfterRun && !canGoOn) LoadDefaultActions();
}

void MainCharacterAI::EachFrame() {
    if (ActionManager::HasInstance() && ActionManager::Instance()->IsPaused()) return;
    constexpr float kBetweenChecks = 1;
    _conditionTimer += FrameSeconds();
    if (_conditionTimer > kBetweenChecks) {
        _conditionTimer = 0;
        CheckConditions();
    }
    if (!AiIsRunning || IsPaused) return;
    const auto stage = currentClickStage ? currentClickStage : ActionQueue.empty() ? nullptr
                                                                                   : ActionQueue.front();
    if (!stage) return GetNextAction();
    if (stage->IsRunning) stage->Update();
    else if (!stage->IsFinished && !stage->Start()) stage->Stop();   // there is nothing in it
    if (!stage->IsFinished) return;
    currentClickStage = nullptr;
    std::erase(ActionQueue, stage);
    if (_ClearAfterRun) LoadDefaultActions();
}

// --- when others want something

// He answers first, and then goes on with what he was about.
void MainCharacterAI::StartClickAction() {
    if (!AiIsRunning || IsPaused || currentClickStage) return;
    const bool wasSpecial = _ClearAfterRun;
    auto usual = std::exchange(AvailableActions, {});
    auto queue = std::exchange(ActionQueue, {});
    AddActionStage(characterName + ACTIONS_CLICK, false);
    AddRandomActionToQueue();
    if (!ActionQueue.empty()) {
        currentClickStage = ActionQueue.front();
        queue.insert(queue.begin(), currentClickStage);
    }
    AvailableActions = std::move(usual);
    ActionQueue = std::move(queue);
    _ClearAfterRun = wasSpecial;
    AiIsRunning = true;
}

void MainCharacterAI::AddStageToActionQueue(std::shared_ptr<ActionStage> stage, bool reset) {
    Own(*stage);
    if (!stage->UpdateConditions()) return;
    if (reset) StopQueue();
    ActionQueue.push_back(std::move(stage));
}

void MainCharacterAI::StopQueue() {
    currentClickStage = nullptr;
    for (auto& stage : std::exchange(ActionQueue, {}))
        if (stage->IsRunning) stage->Stop();
}
void MainCharacterAI::Finish() {
    StopQueue();
    AiIsRunning = false;
}
void MainCharacterAI::ClearActions() {
    AvailableActions.clear();
    Finish();
}
void MainCharacterAI::BreakStage() {
    const auto stage = ActionQueue.empty() ? nullptr : ActionQueue.front();
    if (AiIsRunning && stage && stage->IsRunning) stage->Stop();
}

// A visitor only stops: what he had before him would end with his leaving, in plain sight.
void MainCharacterAI::Pause(bool pause) {
    IsPaused = pause;
    if (!pause) return StartIdle();
    if (ActionQueue.empty()) return;
    for (auto& stage : std::exchange(ActionQueue, {})) {
        if (passerData) stage->Stop();
        else stage->ForceFinish();
    }
    currentClickStage = nullptr;
    ClearActions();
}
void MainCharacterAI::Enable(bool enable) {
    SetEnabled(enable);
    if (!enable) StopQueue();
}
