#pragma once

#include <functional>
#include <string>

#include "engine/scene/BoundEvent.h"
#include "engine/ui/UIControl.h"
#include "engine/ui/UIText.h"

struct InputEvent;
class UIImage;

// One line that the player writes: a name, a code.
class UIInputField : public UIControl, public PointerClickHandler {
 public:
    Ref<UIText> label;                 // shows the text
    Ref<UIGraphic> placeholder;        // seen while there is none
    int characterLimit = 0;            // 0: none
    BoundEvent<std::string> onChange;  // also when code sets another text
    BoundEvent<std::string> onEnd;     // the player has finished

    // Asked for each letter that the player writes, with the text and the place it would get there: answers the letter
    // to take, or 0 for none.
    std::function<char32_t(const std::string& text, int index, char32_t letter)> filter;

    const std::string& Text() const { return text; }
    void SetText(std::string newText);

    bool IsWriting() const { return isWriting; }
    void BeginWriting();
    void EndWriting();
    int Caret() const { return caret; }     // before this letter
    void SetCaret(int letter);

    void WhenCreated() override;
    void WhenDisabled() override;
    void OnPointerClick(PointerEvent& event) override;

 private:
    friend struct Description;
    void OnKey(const InputEvent& event);
    void Write(const std::string& letters);
    void Erase(int from, int to);
    void Change(std::u32string letters);
    Routine Watch();                        // while it is written in
    void Show();
    void ShowCaret();

    std::string text;
    int caret = 0;
    bool isWriting = false;
    float margin = 0;                       // of the label, when all of the text fits
    Ref<UIImage> caretMark;
};
