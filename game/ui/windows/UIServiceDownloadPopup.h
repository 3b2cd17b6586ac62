#pragma once

#include <functional>

#include "engine/ui/UISlider.h"
#include "game/content/texts/Language.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIServicePopup.h"

// A message while something comes in, with a bar.
class UIServiceDownloadPopup : public UIServicePopup {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_SERVICE_DOWNLOAD;

    Ref<SceneObject> progressObject;
    Ref<UISlider> progressSlider;
    Ref<UIText> progressText;

    static void Follow(Language::Letters letters);       // those of a new language: shown until they are there
    void SetProgress(std::function<float()> progress);   // asked every frame: 0 to 1

    using UIServicePopup::CloseWindow;
    void CloseWindow() override;
    void EachFrame() override;

 private:
    std::function<float()> _progress;
};
