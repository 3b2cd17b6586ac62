#include "game/quests/journal/UIQuestJournalWindow.h"

#include "engine/base/Describe.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIQuestJournalWindow) { type.Base<UISimpleWindow>(); }

void UIQuestJournalWindow::CloseWindow() {
    UISimpleWindow::CloseWindow();
    if (auto* park = FindWindow<UIGameWindow>("GameUI")) park->ShowHUD();
}
