#include "game/ui/windows/UIServiceDownloadPopup.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIServiceDownloadPopup) {
    type.Base<UIServicePopup>();
    type.Fields<&UIServiceDownloadPopup::progressObject, &UIServiceDownloadPopup::progressSlider,
                &UIServiceDownloadPopup::progressText>();
}

void UIServiceDownloadPopup::Follow(Language::Letters letters) {
    auto* popup = FindWindow<UIServiceDownloadPopup>();
    if (!popup) return;
    if (letters == Language::Letters::Failed) return popup->CloseWindow();
    if (letters == Language::Letters::There) return popup->ClosePopupAccepted();
    auto answer = [](const PopupCallbackParameters& how) {
        if (how.CallbackType == PopupCallbackType::Denied) Language::AbortSwitch();
    };
    popup->OpenPopup(answer, Language::Get("DownloadLanguagePackContent", "Common"), "", "", "");
    popup->SetProgress(Language::GetLettersProgress);
    popup->ShowDeniedButton(Language::Get("Cancel", "Common"));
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
