/*
 * Keeps one line of progress text current while the window is open: OpenWindow starts an updater
 * that asks LocationController for the text every 0.1 seconds, and CloseWindow stops it.
 */
#include "game/start/UIBundlesLoadingScreen.h"

#include "engine/base/Describe.h"
#include "game/park/location/LocationController.h"

DESCRIBE(UIBundlesLoadingScreen) {
    type.Base<UIBaseWindow>();
    type.Fields<&UIBundlesLoadingScreen::progressTextElement, &UIBundlesLoadingScreen::progressTextUpdater>();
}

void UIBundlesLoadingScreen::OpenWindow() {
    progressTextUpdater->StartUpdater([this] { UpdateProgressText(); }, 0.1f);
    UIBaseWindow::OpenWindow();
}

void UIBundlesLoadingScreen::CloseWindow() {
    progressTextUpdater->StopUpdater();
    UIBaseWindow::CloseWindow();
}

void UIBundlesLoadingScreen::UpdateProgressText() {
    // Without a LocationController the last text stays.
    if (LocationController* park = LocationController::Instance()) progressTextElement->text = park->GetLoadingProgressString();
}
