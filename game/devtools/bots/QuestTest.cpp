#include "game/devtools/bots/QuestTest.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/GameRun.h"
#include "game/core/GameSettings.h"
#include "game/core/GeneralSettings.h"
#include "game/core/StoryScenes.h"
#include "game/player/Player.h"
#include "game/quests/Quest.h"
#include "game/quests/QuestSystem.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/cutscenes/nodes/TrackQuestCompletedNode.h"

DESCRIBE(QuestTest) { type.Base<BaseTest>(); }

void QuestTest::OnInit() {
    m_MaxQuestName = Player::Instance()->GameSettings().maxQuest;
    StoryScenes::OnQueueFinished->Remove(this, &QuestTest::QuestComplete);   // started twice it runs once
    StoryScenes::OnQueueFinished->Add(this, &QuestTest::QuestComplete);
    if (GameRun::GameStarted() && autostart && !ActionManager::Instance()->IsRunning) RunNextQuest();
}
void QuestTest::WhenDisabled() {
    BaseTest::WhenDisabled();
    StoryScenes::OnQueueFinished->Remove(this, &QuestTest::QuestComplete);
}

void QuestTest::RunNextQuest() {
    while (m_IsReady) {
        m_Quests.clear();
        Quests::QuestSystem::Instance()->GetAllAvailableQuests(m_Quests);
        m_CurrentQuest = m_Quests.empty() ? nullptr : m_Quests.front();
        if (!m_CurrentQuest) return DebugLog("Complete All Quests");
        if (m_CurrentQuest->Id == m_MaxQuestName) {   // the story ends before it
            m_CurrentQuest->Status = Quests::Quest::State::Locked;
            continue;
        }
        const bool goesOn = m_CurrentQuest->Autostart;
        if (!goesOn) DebugLog("Quest Start {}", m_CurrentQuest->Id);
        m_CurrentTime = 0;
        m_CurrentQuest->Complete();   // its last scene plays, and then the next one comes
        if (!goesOn) return;
    }
}

void QuestTest::QuestComplete() {
    if (!m_IsReady) return;
    if (m_CurrentQuest) DebugLog("Quest Complete {}", m_CurrentQuest->Id);
    RunNextQuest();
}

void QuestTest::StopQuest() {
    if (!m_CurrentQuest) return;
    Log::Error("Quest Fail {}", m_CurrentQuest->Id);
    m_CurrentQuest = nullptr;
    ActionManager::Instance()->FinishActionYetNotFoundType(&typeid(Cutscene::TrackQuestCompletedNode));
    ActionManager::Instance()->Stop();
    RunNextQuest();
}
