#include "game/quests/journal/UIBaseJournalWindow.h"

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/quests/journal/UIQuestJournal.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBaseJournalWindow) {
    type.Base<UISimpleWindow>();
    type.Fields<&UIBaseJournalWindow::InputBlocker, &UIBaseJournalWindow::questJournal>();
}

void UIBaseJournalWindow::CreateWindow() {
    UISimpleWindow::CreateWindow();
    if (GameRun* game = GameRun::Instance()) game->OnSoftReset.Add(this, &UIBaseJournalWindow::ForgetQuests);
}

// The player has taken another park. What he was busy with in the old one goes without a tick.
void UIBaseJournalWindow::ForgetQuests() {
    for (auto* panel : object->GetAllBelow<UIQuestJournal>(Inactive::Included)) panel->ClearAllQuests();
}
