#include "game/quests/journal/AnimalArea.h"

#include "engine/base/Describe.h"
#include "game/quests/journal/UIAnimalAreaWindow.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(AnimalArea) {
    type.Base<Component>();
    type.Field("key", &AnimalArea::key);
}

void AnimalArea::OnClick(PointerEvent&) {
    auto* window = FindWindow<UIAnimalAreaWindow>(UIConstants::WINDOW_ANIMAL_AREA);
    if (!window) return;
    window->AnimalArea = this;
    window->OpenWindow();
}
