#include "game/quests/journal/UIBaseJournalWindow.h"

#include "engine/base/Describe.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/journal/UIQuestJournal.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBaseJournalWindow) {
    type.Base<UISimpleWindow>();
    type.Fields<&UIBaseJournalWindow::InputBlocker, &UIBaseJournalWindow::questJournal>();
}
