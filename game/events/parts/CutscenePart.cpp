#include "game/events/parts/CutscenePart.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/PlayedLevel.h"
#include "game/core/StoryScenes.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/LevelEventPart.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/cutscenes/QuestObject.h"
#include "game/ui/windows/ParkNews.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(CutscenePart) {
    type.Base<EventPart>();
    type.Field<&CutscenePart::cutScene>();
}
DESCRIBE(StartCutscenePart) {
    type.Base<CutscenePart>();
    type.Field<&StartCutscenePart::comesWithWin>();
}
DESCRIBE(EndCutscenePart) { type.Base<CutscenePart>(); }
DESCRIBE(CutscenesPart) {
    type.Base<EventPart>();
    type.Field<&CutscenesPart::cutScenesData>();
}
DESCRIBE(CutscenesPart::CutSceneData) {
    type.Fields<&CutscenesPart::CutSceneData::cutScene, &CutscenesPart::CutSceneData::level>();
}

// --- one scene

// The window when it exists and is not closed.
static UIBaseWindow* OpenOne(const char* name) {
    UIMainController* windows = UIMainController::Instance();
    UIBaseWindow* window = windows && windows->HasWindow(name) ? windows->GetWindow(name) : nullptr;
    return window && !window->IsWindowCompletelyClosed() ? window : nullptr;
}

void CutscenePart::PlayCutScene() {
    if (!Owner().IsStarted() || Viewed) return;
    if (!cutScene) return Log::Warning("Cutscene is null");
    if (UIBaseWindow* lesson = OpenOne(UIConstants::WINDOW_GAME_FUE)) lesson->CloseWindow();
    UIBaseWindow* bank = OpenOne(UIBankPopup::NameHere());
    m_ShowBankAtFinish = bank != nullptr;
    if (bank) bank->CloseWindow();
    ActionManager& scenes = *ActionManager::CreateInstance(true);
    scenes.ReadFromAsset(cutScene, nullptr, false);
    StoryScenes::OnQueueFinished->Listen(this, &CutscenePart::OnComplete);
    scenes.DoStart();
}

void CutscenePart::OnComplete() {
    StoryScenes::OnQueueFinished->Remove(this, &CutscenePart::OnComplete);
    Viewed = true;
    UIBaseWindow* bank = std::exchange(m_ShowBankAtFinish, false) ? UIBankPopup::Find() : nullptr;
    if (bank) bank->OpenWindowInQueue();
}

void StartCutscenePart::OnInit() {
    if (Owner().IsStarted()) Announce();
}
void StartCutscenePart::Announce() {
    constexpr int kAnswers = 4;   // three lines, and the event's window
    if (!Viewed) ParkNews::Add({this, ParkNews::Kind::EventBegins, comesWithWin ? 0 : kAnswers, [this] { PlayCutScene(); }});
}
void StartCutscenePart::PlayCutScene() {
    if (!Owner().IsEventEnd()) CutscenePart::PlayCutScene();
}
void StartCutscenePart::OnComplete() {
    m_ShowBankAtFinish = false;
    Owner().ShowPopup();
    CutscenePart::OnComplete();
}

void EndCutscenePart::EndEvent() {
    constexpr int kAnswers = 3;   // its lines
    if (HasMoreToTell() && Owner().IsStarted()) ParkNews::Add({this, ParkNews::Kind::EventEnds, kAnswers, [this] { PlayCutScene(); }});
}

// --- many

void CutscenesPart::PlayFirstBelow(int level) {
    const auto next = std::ranges::find_if(cutScenesData, [&](auto& data) { return data.level < level && !data.Viewed; });
    if (next == cutScenesData.end()) return;
    next->Viewed = true;
    ActionManager::CreateInstance(true)->PlayQuestObject(next->cutScene, nullptr, true);
}

void CutscenesPart::OnInit() {
    if (auto* track = Owner().GetPart<LevelEventPart>()) PlayFirstBelow(track->CompletedLevels());
}
void CutscenesPart::UpdateEvent() {
    auto* track = Owner().GetPart<LevelEventPart>();
    if (track && PlayedLevel::Completed.Get() && track->IsLevelOfTrack()) PlayFirstBelow(PlayedLevel::CurrentLevel);
}

void CutscenesPart::Save(EventData::SEvent& record) {
    record.cutscenes.clear();
    for (size_t i = 0; i < cutScenesData.size(); ++i)
        if (cutScenesData[i].Viewed) record.cutscenes.push_back(static_cast<int>(i));
}
void CutscenesPart::Load(const EventData::SEvent& record) {
    for (size_t i = 0; i < cutScenesData.size(); ++i)
        cutScenesData[i].Viewed = std::ranges::find(record.cutscenes, static_cast<int>(i)) != record.cutscenes.end();
}
