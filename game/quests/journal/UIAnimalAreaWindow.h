#pragma once

#include "game/quests/journal/AnimalArea.h"
#include "game/quests/journal/UIBaseJournalWindow.h"
#include "game/quests/journal/UIQuestJournal.h"
#include "game/ui/bars/UIProgressBar.h"
#include "game/ui/windows/UIConstants.h"

// What the guests of one animal area wish for, opened at their home.
class UIAnimalAreaWindow : public UIBaseJournalWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_ANIMAL_AREA;

    Ref<UIAnimalQuestsContainer> questsContainer;
    Ref<UIProgressBar> dailyQuestProgress;
    Ref<UIText> DayNumberText;
    Ref<SceneObject> wayToPlanks;
    Ref<SceneObject> happy;                    // instead of the list and that way, when no wish is left
    Ref<::AnimalArea> AnimalArea;

    void CreateWindow() override;
    void OpenWindow() override;
    void UpdateQuests();
    void OnPlayButton() { CloseWindow(); }
};
