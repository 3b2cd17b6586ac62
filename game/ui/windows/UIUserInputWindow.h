#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIInputField.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

struct UserInputPopupParameters {
    std::string Text;            // what the player is asked for
    int CharacterLimit = 0;      // 0: none
    std::string InitialValue;
    bool IsRequired = false;     // nobody leaves without one
    bool IsSuggestion = false;   // the initial value gives way to the first letter
};

// Asks the player for a name. Its answer carries the text as a std::string.
class UIUserInputWindow : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_USER_INPUT;

    Ref<UIText> textElement, placeHolderElement;
    Ref<UIInputField> inputField;
    Ref<UIImage> buttonImage;
    Ref<SceneObject> closeButton;                   // hidden while the text is required

    using UIPopupWindow::OpenPopup;
    void OpenPopup(Callback callback, const UserInputPopupParameters& parameters);
    void OnSubmitButtonClick();
    void OnStartInputs() { inputField->SetText(""); }
    bool IsInputValid() const { return !Answer().empty(); }
    void UpdateSubmitButtonSprite(const std::string& text);

    void CreateWindow() override;
    void TryCloseWindowByEscapeButton() override;   // answers with the text it began with, if there was one
    void EachFrame() override;

 private:
    static char32_t OnValidateInput(const std::string& text, int charIndex, char32_t ch);

    const std::string& Answer() const { return isSuggested && inputField->Text().empty() ? initialValue : inputField->Text(); }

    std::string initialValue;
    bool isRequired = false, isSuggested = false;
};
