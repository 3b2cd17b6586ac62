#include "game/devtools/bots/Match3Test.h"

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/core/GameScenes.h"
#include "game/core/GameSettings.h"
#include "game/core/PlayedLevel.h"
#include "game/core/StoryScenes.h"
#include "game/devtools/bots/FieldExtension.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/Utils.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/hud/UIMatch3Window.h"
#include "game/match3/hud/UITaskPanelWindow.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/windows/UILevelCompleteWindow.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(Match3Test) {
    type.Base<BaseTest>();
    type.Field<&Match3Test::initialData>();
}

// --- between the park and the levels

void Match3Test::OnInit() {
    BaseTest::OnInit();
    ProgressData& progress = Player::Instance()->GetProgress();
    if (initialData.level > 0) {
        if (initialData.type == Match3Type::Default) progress.Match3Level = initialData.level;
        else if (AdditionalMatch3Data* track = progress.GetMatch3Data(initialData.key)) track->level = initialData.level;
    }
    GameRun::OnSceneLoaded->Remove(this, &Match3Test::OnSceneLoaded);   // started twice it runs once
    GameRun::OnSceneLoaded->Add(this, &Match3Test::OnSceneLoaded);
    if (GameScenes::IsInPark()) OnSceneLoaded(GameScenes::PARK);
}

void Match3Test::OnSceneLoaded(std::string scene) {
    if (!m_IsReady) return;
    m_InLevel = scene != GameScenes::PARK;
    if (m_InLevel) return;
    if (!StoryScenes::IsScenePlaying()) return StartMatch3();
    StoryScenes::AddOnFinishCallback([self = Ref(this)] {
        if (self) self->StartMatch3();
    });
}

void Match3Test::StartMatch3() {
    m_TryStartLevel = UIMainController::Instance()->GetLastWindow() != nullptr;
    if (m_TryStartLevel) return;
    PlayedLevel::Choose(initialData.type, initialData.key,
                        Player::Instance()->GetMatch3Level(initialData.key, initialData.type));
    const int last = Player::Instance()->GameSettings().GetMaxMatch3Level(initialData.type, initialData.key);
    if (last > 0 && PlayedLevel::CurrentLevel >= last) {   // all are won
        m_IsReady = false;
        return;
    }
    GameScenes::Instance()->TryStartMatch3(false);
    m_CurrentTime = 0;
}

void Match3Test::DoNext() {
    if (m_InLevel) GameScenes::Instance()->LoadMainScene();
}

void Match3Test::SoftCloseInMatch3Window(UIBaseWindow& window) {
    if (auto* won = dynamic_cast<UILevelCompleteWindow*>(&window)) won->ButtonContinueAction();
    if (auto* goals = dynamic_cast<UITaskPanelWindow*>(&window)) goals->OnTapAction();
    HUDController* hud = HUDController::Instance();
    if (hud && dynamic_cast<UIMatch3Window*>(&window)) hud->OnSkipEndButtonClick();
}

// --- in a level

void Match3Test::OnUpdate() {
    if (m_TryStartLevel) StartMatch3();
    SessionAssistant* session = SessionAssistant::main.Get();
    if (!m_InLevel || !session || !SessionAssistant::logic || ControlAssistant::IsInputLocked() || !session->CanIMatch() || !session->CanIWait()) return;
    if (SessionAssistant::MovesCount() <= 1) SessionAssistant::SetMovesCount(10);
    if (SessionAssistant::logic->IsComplete()) return;
    FindPowerups();
    if (!SetOffPowerups()) return;
    for (int i = 0; i < 1 + Utils::Chance().Below(3); ++i) FieldAssistant::main->ReplaceRandomChipToPowerup(1 + Utils::Chance().Below(3), true);
}

void Match3Test::FindPowerups() {
    if (!FieldExtension::PowerupsOnField(*FieldAssistant::main.Get())) return;
    m_PoverUps.clear();
    FieldExtension::SetRainbowsForActivate(m_PoverUps);
    if (m_PoverUps.empty()) FieldExtension::SetBombsForActivate(m_PoverUps);
}

bool Match3Test::SetOffPowerups() {
    const std::vector<Ref<Chip>> powerups = m_PoverUps;
    for (const Ref<Chip>& chip : powerups) {
        if (!chip) continue;
        SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
        Slot* target = FieldAssistant::main->GetRandomSlotToReplaceChip({.simple = true});
        if (target) chip->prevSlot = target->slotForChip;   // a rainbow strikes the fruit that lies there
        chip->SetLockDestroy(false);
        chip->DestroyChip(true);
        if (SessionAssistant::main->CanIWait()) continue;
        SessionAssistant::SetMovesCount(SessionAssistant::MovesCount() - 1);
        return false;
    }
    return true;
}
