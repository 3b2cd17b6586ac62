#include "game/ui/windows/UIUserInputWindow.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/text/Characters.h"
#include "engine/ui/Input.h"
#include "game/content/texts/Language.h"

DESCRIBE(UIUserInputWindow) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIUserInputWindow::textElement, &UIUserInputWindow::placeHolderElement, &UIUserInputWindow::inputField,
                &UIUserInputWindow::buttonImage, &UIUserInputWindow::closeButton>();
    type.Operation("OnSubmitButtonClick", &UIUserInputWindow::OnSubmitButtonClick);
    type.Operation("OnStartInputs", &UIUserInputWindow::OnStartInputs);
}

void UIUserInputWindow::CreateWindow() {
    UIPopupWindow::CreateWindow();
    UpdateSubmitButtonSprite("");
    inputField->onChange.Add(this, &UIUserInputWindow::UpdateSubmitButtonSprite);
    inputField->filter = OnValidateInput;
}

void UIUserInputWindow::UpdateSubmitButtonSprite(const std::string&) {
    constexpr Color kWaiting{0.8f, 0.77f, 0.8f, 0.5f};
    buttonImage->color = IsInputValid() ? Color() : kWaiting;
}

void UIUserInputWindow::OpenPopup(Callback callback, const UserInputPopupParameters& parameters) {
    placeHolderElement->text = parameters.IsSuggestion ? parameters.InitialValue : Language::Get("EnterText", "Dialogues");
    textElement->text = parameters.Text;
    OpenPopup(std::move(callback), false);
    inputField->characterLimit = parameters.CharacterLimit;
    initialValue = parameters.InitialValue;
    isRequired = parameters.IsRequired;
    isSuggested = parameters.IsSuggestion;
    if (closeButton) closeButton->SetActive(!isRequired);
    inputField->SetText(isSuggested ? "" : initialValue);
    UpdateSubmitButtonSprite("");
    inputField->BeginWriting();   // that is what it is there for
}

// Words with one space between them.
char32_t UIUserInputWindow::OnValidateInput(const std::string& text, int charIndex, char32_t ch) {
    std::u32string candidate = ToLetters(text);
    candidate.insert(candidate.begin() + charIndex, ch);
    const bool isTidy = !candidate.starts_with(U' ') && candidate.find(U"  ") == std::u32string::npos;
    return isTidy ? ch : 0;
}

void UIUserInputWindow::EachFrame() {
    Input& input = World::Current().Part<Input>();
    if (input.WasPressed("Return") || input.WasPressed("Keypad Enter")) OnSubmitButtonClick();
}

void UIUserInputWindow::OnSubmitButtonClick() {
    if (!IsInputValid() || _callback.IsEmpty()) return;
    _callback({PopupCallbackType::Accepted, Answer()});
    CloseWindow();
}

void UIUserInputWindow::TryCloseWindowByEscapeButton() {
    if (initialValue.empty()) return isRequired ? inputField->BeginWriting() : ClosePopupDenied();   // the key has ended the writing
    inputField->SetText(initialValue);
    OnSubmitButtonClick();
}
