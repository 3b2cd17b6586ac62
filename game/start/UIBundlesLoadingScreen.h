#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/parts/UIUpdater.h"
#include "game/ui/windows/UIBaseWindow.h"

// A small notice while a new part of the park comes in.
class UIBundlesLoadingScreen : public UIBaseWindow {
 public:
    Ref<UIText> progressTextElement;
    Ref<UIUpdater> progressTextUpdater;

    void OpenWindow() override;
    void CloseWindow() override;

 private:
    void UpdateProgressText();
};
