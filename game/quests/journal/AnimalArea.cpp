#include "game/quests/journal/AnimalArea.h"

#include "engine/base/Describe.h"
#include "game/player/GameController.h"
#include "game/quests/journal/JournalController.h"
#include "game/quests/journal/UIAnimalAreaWindow.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(AnimalArea) {
    type.Base<Component>();
    type.Field("key", &AnimalArea::key);
}

void AnimalArea::OnClick(PointerEvent&) {
    const JournalAnimalArea* area = GameController::Instance()->Journal()->GetAnimalArea(key);
    const bool isScenePlaying = ActionManager::HasInstance() && ActionManager::Instance()->IsRunning;
    if (!area || !area->Unlocked || isScenePlaying) return;   // nobody lives there yet, or they act
    auto* window = FindWindow<UIAnimalAreaWindow>(UIConstants::WINDOW_ANIMAL_AREA);
    if (!window) return;
    window->AnimalArea = this;
    window->OpenWindow();
}
