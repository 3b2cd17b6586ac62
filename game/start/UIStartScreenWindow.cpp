#include "game/start/UIStartScreenWindow.h"

#include "engine/base/Describe.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"
#include "game/core/AppUtils.h"
#include "game/start/SceneLoader.h"

DESCRIBE(UIStartScreenWindow) {
    type.Base<UIBaseWindow>();
    type.Field("ResetButton", &UIStartScreenWindow::ResetButton);
    type.Field("CheatButton", &UIStartScreenWindow::CheatButton);
    type.Field("StartButton", &UIStartScreenWindow::StartButton);
    type.Field("FacebookButton", &UIStartScreenWindow::FacebookButton);
    type.Field("GameName", &UIStartScreenWindow::GameName);
    type.Field("Loading", &UIStartScreenWindow::Loading);
    type.Field("versionTextElement", &UIStartScreenWindow::versionTextElement);
    type.Operation("OnStartButtonClick", &UIStartScreenWindow::OnStartButtonClick);
}

void UIStartScreenWindow::CreateWindow() {
    UIBaseWindow::CreateWindow();
    if (versionTextElement) versionTextElement->text = GetVersionText();
    if (CheatButton) CheatButton->SetActive(World::Current().Part<Device>().isDevelopmentBuild);
}

// The loading screen comes first, so that it hears what the start waits for.
void UIStartScreenWindow::OnStartButtonClick() {
    SceneLoader& scenes = *SceneLoader::Instance();
    scenes.ShowLoadingScreen();
    CloseWindow();
    scenes.StartGame();
}
std::string UIStartScreenWindow::GetVersionText() { return AppUtils::GetGameVersion(); }
