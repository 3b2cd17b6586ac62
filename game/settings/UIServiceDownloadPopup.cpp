#include "game/settings/UIServiceDownloadPopup.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"

DESCRIBE(UIServiceDownloadPopup) {
    type.Base<UIServicePopup>();
    type.Fields<&UIServiceDownloadPopup::progressObject, &UIServiceDownloadPopup::progressSlider,
                &UIServiceDownloadPopup::progressText>();
}

void UIServiceDownloadPopup::SetProgress(std::function<float()> progress) {
    if (progressObject) progressObject->SetActive(true);
    _progress = std::move(progress);
}

void UIServiceDownloadPopup::CloseWindow() {
    UIServicePopup::CloseWindow();
    _progress = {};
}

void UIServiceDownloadPopup::EachFrame() {
    if (!_progress) return;
    float progress = _progress();
    if (progressText) progressText->text = fmt::format("{}%", static_cast<int>(progress * 100));
    if (progressSlider) progressSlider->SetValue(progress);
}
