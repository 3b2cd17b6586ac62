#pragma once

#include <string>
#include <vector>

#include "game/devtools/bots/BaseTest.h"

namespace Quests {
struct Quest;
}

// Completes the story's quests one after the other, up to the last one that there is.
class QuestTest : public BaseTest {
 public:
    void WhenDisabled() override;

 protected:
    void DoNext() override { StopQuest(); }
    void OnInit() override;

 private:
    void RunNextQuest();
    void QuestComplete();
    void StopQuest();

    std::string m_MaxQuestName;
    std::vector<Quests::Quest*> m_Quests;
    Ref<Quests::Quest> m_CurrentQuest;
};
