/*
 * Fills in the start window when it is created and hands over to SceneLoader when the start button
 * is pressed. The version text and the cheat button are optional, and the cheat button is active
 * in development builds alone.
 */
#include "game/start/UIStartScreenWindow.h"

#include "engine/base/Describe.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"
#include "game/core/AppUtils.h"
#include "game/start/SceneLoader.h"

DESCRIBE(UIStartScreenWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UIStartScreenWindow::ResetButton, &UIStartScreenWindow::CheatButton, &UIStartScreenWindow::StartButton,
                &UIStartScreenWindow::FacebookButton, &UIStartScreenWindow::GameName, &UIStartScreenWindow::Loading,
                &UIStartScreenWindow::versionTextElement>();
    type.Operation("OnStartButtonClick", &UIStartScreenWindow::OnStartButtonClick);
}

void UIStartScreenWindow::CreateWindow() {
    UIBaseWindow::CreateWindow();
    if (versionTextElement) versionTextElement->text = GetVersionText();
    if (CheatButton) CheatButton->SetActive(World::Current().Part<Device>().isDevelopmentBuild);
}

// The loading screen comes first, so that it hears what the start waits for.
void UIStartScreenWindow::OnStartButtonClick() {
    // A SceneLoader must exist by the time the button can be pressed.
    SceneLoader& scenes = *SceneLoader::Instance();
    scenes.ShowLoadingScreen();
    // The loading screen is already up at this point, so the start window can go before the game
    // starts.
    CloseWindow();
    scenes.StartGame();
}
std::string UIStartScreenWindow::GetVersionText() { return AppUtils::GetGameVersion(); }
