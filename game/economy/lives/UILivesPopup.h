#pragma once

#include "game/economy/lives/UIBaseLivesPopup.h"

class UIUpdater;

// No heart is missing, or none can be lost for a while.
class UILivesPopup : public UIBaseLivesPopup {
 public:
    Ref<UIText> mainText;
    Ref<SceneObject> infinityIcon, plusIcon;
    Ref<UIUpdater> timerUpdater;

    void OpenWindow() override;
    using UIBaseLivesPopup::CloseWindow;
    void CloseWindow() override;

 private:
    void OnInfinityLivesChanged(bool isInfinite);
};
