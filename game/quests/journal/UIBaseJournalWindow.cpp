#include "game/quests/journal/UIBaseJournalWindow.h"

#include "engine/base/Describe.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/journal/UIQuestJournal.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIBaseJournalWindow) {
    type.Base<UISimpleWindow>();
    type.Field("InputBlocker", &UIBaseJournalWindow::InputBlocker);
    type.Field("questJournal", &UIBaseJournalWindow::questJournal);
}
