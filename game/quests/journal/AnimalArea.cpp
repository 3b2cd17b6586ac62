#include "game/quests/journal/AnimalArea.h"

#include "engine/base/Describe.h"
#include "game/park/screen/ParkFocus.h"
#include "game/quests/journal/JournalController.h"
#include "game/quests/journal/UIAnimalAreaWindow.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(AnimalArea) {
    type.Base<Component>();
    type.Field<&AnimalArea::key>();
}

void AnimalArea::OnClick(PointerEvent&) {
    const JournalAnimalArea* area = JournalController::Instance()->GetAnimalArea(key);
    if (!area || !area->Unlocked || !ParkFocus::IsFree()) return;   // nobody lives there yet, or the player is busy
    auto* window = FindWindow<UIAnimalAreaWindow>();
    if (!window) return;
    window->AnimalArea = this;
    window->OpenWindow();
}
