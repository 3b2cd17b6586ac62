#include "game/ui/windows/UIServicePopup.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIServicePopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIServicePopup::titleTextElement, &UIServicePopup::mainTextElement, &UIServicePopup::buttonAccepted,
                &UIServicePopup::buttonDenied, &UIServicePopup::buttonAcceptedTextElement,
                &UIServicePopup::buttonDeniedTextElement>();
    type.Operation("OnAcceptButtonClick", &UIServicePopup::OnAcceptButtonClick);
    type.Operation("OnDeniedButtonClick", &UIServicePopup::OnDeniedButtonClick);
}

void UIServicePopup::Tell(const std::string& textKey) {
    auto* message = FindWindow<UIServicePopup>("ServicePopup");
    if (message) message->OpenPopup({}, "Brambu Park", Language::Get("Ok"), "", Language::Get(textKey));
}

void UIServicePopup::OpenPopup(Callback callback, const std::string& titleText, const std::string& buttonAcceptedText,
                               const std::string& buttonDeniedText, const std::string& mainText) {
    OpenPopup(std::move(callback), false);
    if (titleTextElement) titleTextElement->text = titleText;
    ShowMainText(mainText);
    ShowAcceptButton(buttonAcceptedText);
    ShowDeniedButton(buttonDeniedText);
}

void UIServicePopup::ShowMainText(const std::string& mainText) {
    if (mainTextElement && !mainText.empty()) mainTextElement->text = mainText;
}

static void ShowButton(SceneObject* button, UIText* caption, const std::string& text) {
    if (button) button->SetActive(!text.empty());
    if (caption && !text.empty()) caption->text = text;
}
void UIServicePopup::ShowAcceptButton(const std::string& text) { ShowButton(buttonAccepted, buttonAcceptedTextElement, text); }
void UIServicePopup::ShowDeniedButton(const std::string& text) { ShowButton(buttonDenied, buttonDeniedTextElement, text); }
