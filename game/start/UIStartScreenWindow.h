#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/windows/UIBaseWindow.h"

// The game's name and one large button into the park.
class UIStartScreenWindow : public UIBaseWindow {
 public:
    Ref<SceneObject> ResetButton, CheatButton, StartButton, FacebookButton, GameName, Loading;
    Ref<UIText> versionTextElement;

    void CreateWindow() override;
    void OnStartButtonClick();
    static std::string GetVersionText();
};
