#include "game/park/screen/ParkFocus.h"

#include "game/core/StoryScenes.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

using namespace ParkFocus;

// What an open window makes of the park, and which buttons it needs out of its way. The weightiest come first.
struct ParkWindow {
    const char* name;
    Matter matter;
    int hides;
};
static constexpr ParkWindow kWindows[] = {
    {UIConstants::WINDOW_BUILD, Matter::Stand, All},
    {UIConstants::WINDOW_CUSTOMIZE_BUILDING, Matter::Wardrobe, All},
    {UIConstants::WINDOW_CUSTOMIZE_BUILDING_SHOP, Matter::Wardrobe, All},
    {UIConstants::WINDOW_TASK_FOR_LEVEL, Matter::Level, Bottom},
    {UIConstants::WINDOW_GAME_FUE, Matter::Lesson, 0},
    {UIConstants::WINDOW_JOURNAL, Matter::Window, Bottom},
    {UIConstants::WINDOW_SETTINGS, Matter::Window, Bottom | Middle},
    {UIConstants::POPUP_BANK, Matter::Window, All},
    {"CoinsPopup", Matter::Window, All},
};

static UIMainController* Windows() { return UIMainController::Known(); }

static UIBaseWindow* FindOpen(const char* name) {
    UIBaseWindow* window = Windows() && Windows()->HasWindow(name) ? Windows()->GetWindow(name) : nullptr;
    return window && window->IsWindowVisible() ? window : nullptr;
}

Matter ParkFocus::Now() {
    if (StoryScenes::IsScenePlaying()) return Matter::Scene;
    for (const ParkWindow& window : kWindows)
        if (FindOpen(window.name)) return window.matter;
    return Windows() && Windows()->GetLastWindow() ? Matter::Window : Matter::Nothing;
}

bool ParkFocus::HousesAnswer() {
    const Matter now = Now();
    return now == Matter::Nothing || now == Matter::Lesson;
}

void ParkFocus::MakeRoom() {
    for (const char* name : {UIConstants::WINDOW_BUILD, UIConstants::WINDOW_CUSTOMIZE_BUILDING})
        if (UIBaseWindow* window = FindOpen(name)) window->CloseWindow();
}

int ParkFocus::ButtonsInTheWay() {
    int groups = 0;
    for (const ParkWindow& window : kWindows)
        if (FindOpen(window.name)) groups |= window.hides;
    return groups;
}
