#include "game/quests/journal/UIAnimalAreaWindow.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/texts/Language.h"
#include "game/quests/QuestSystem.h"

DESCRIBE(UIAnimalAreaWindow) {
    type.Base<UIBaseJournalWindow>();
    type.Fields<&UIAnimalAreaWindow::questsContainer, &UIAnimalAreaWindow::dailyQuestProgress,
                &UIAnimalAreaWindow::DayNumberText, &UIAnimalAreaWindow::wayToPlanks, &UIAnimalAreaWindow::happy>();
    type.Operation("OnPlayButton", &UIAnimalAreaWindow::OnPlayButton);
}

void UIAnimalAreaWindow::CreateWindow() {
    UIBaseJournalWindow::CreateWindow();
    questJournal->Init(this);
}

void UIAnimalAreaWindow::OpenWindow() {
    UIBaseJournalWindow::OpenWindow();
    UnlockInput();
    UpdateQuests();
}

void UIAnimalAreaWindow::UpdateQuests() {
    if (!AnimalArea) return Log::Error("AnimalArea == null");
    auto* pack = Quests::QuestSystem::Instance()->GetAnimalAreaPack(AnimalArea->key);
    questsContainer->SetQuestPack(pack);
    if (!pack) return;
    DayNumberText->text = Language::Get(pack->GetHeadingKey(), "Quests");
    questsContainer->UpdateAllTexts();
    questsContainer->UpdateContent(false);
    questsContainer->ShowWhatToDo();
    const bool hasWishes = pack->AnyAvailableQuest();
    wayToPlanks->SetActive(hasWishes);
    happy->SetActive(!hasWishes);
    const int done = pack->GetCompletedQuestsCount();
    dailyQuestProgress->SetData(pack->GetTotalQuestsCount(), done, std::max(0, done - 1), false, false);
}
