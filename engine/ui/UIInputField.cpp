/*
 * Lets the player edit one line of text, kept as UTF-8 in text, while caret counts whole letters
 * of its decoded form. Typing, erasing and SetText all end in Change, which stores the text, shows
 * it and raises onChange. BeginWriting listens for keys and starts Watch, which blinks the caret
 * and looks for presses elsewhere; EndWriting undoes this and raises onEnd. Show must follow each
 * change of text or caret, as it also scrolls the label.
 */
#include "engine/ui/UIInputField.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/World.h"
#include "engine/text/Characters.h"
#include "engine/ui/Input.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UICanvases.h"
#include "engine/ui/UIImage.h"

DESCRIBE(UIInputField) {
    type.Base<UIControl>();
    type.Fields<&UIInputField::label, &UIInputField::placeholder, &UIInputField::characterLimit, &UIInputField::text,
                &UIInputField::onChange, &UIInputField::onEnd>();
    type.Operation("SetText", &UIInputField::SetText);
    type.Operation("BeginWriting", &UIInputField::BeginWriting);
    type.Operation("EndWriting", &UIInputField::EndWriting);
}

static std::string ToText(const std::u32string& letters) {
    std::string text;
    for (char32_t letter : letters) AppendLetter(text, letter);
    return text;
}

void UIInputField::WhenCreated() {
    if (!label) return;
    label->readsTags = false;   // players may write "<b>"
    label->wraps = false;
    // Read before ShowCaret first moves the label, as this is the margin it goes back to.
    margin = label->marginLeft;
    Show();
}

void UIInputField::WhenDisabled() {
    // Comes first, so that a field switched off while in use stops listening for keys and still
    // raises onEnd.
    EndWriting();
    UIControl::WhenDisabled();
}

// --- the text

void UIInputField::SetText(std::string newText) {
    // The same text raises no onChange. Neither characterLimit nor filter is asked here; they hold
    // for what the player writes.
    if (newText == text) return;
    Change(ToLetters(newText));
}

void UIInputField::Change(std::u32string letters) {
    text = ToText(letters);
    // A shorter text may leave the caret behind its end, where the next insert in Write would be
    // out of range.
    caret = std::min(caret, static_cast<int>(letters.size()));
    Show();
    // Raised from a copy, so a handler can set onChange anew while it runs.
    BoundEvent<std::string> now = onChange;
    now.Raise(text);
}

void UIInputField::Write(const std::string& written) {
    for (char32_t letter : ToLetters(written)) {
        // Drops line breaks, tabs and other control letters.
        if (letter < ' ') continue;
        // Asked anew for each letter, so a longer piece is cut: with a limit of 3 and "ab" there,
        // "cde" adds only the "c".
        if (characterLimit > 0 && CountCharacters(text) >= characterLimit) return;
        if (filter) letter = filter(text, caret, letter);
        if (!letter) continue;
        // Decoded again each time, since a handler of onChange may have set another text.
        std::u32string letters = ToLetters(text);
        letters.insert(letters.begin() + caret, letter);
        ++caret;
        Change(std::move(letters));
    }
}

void UIInputField::Erase(int from, int to) {
    std::u32string letters = ToLetters(text);
    // Callers may reach past either end. Backspace at the start asks for -1 to 0, which becomes 0
    // to 0 and does nothing.
    from = std::max(from, 0);
    to = std::min(to, static_cast<int>(letters.size()));
    if (from >= to) return;
    letters.erase(static_cast<size_t>(from), static_cast<size_t>(to - from));
    caret = from;
    Change(std::move(letters));
}

void UIInputField::SetCaret(int letter) {
    caret = std::clamp(letter, 0, static_cast<int>(ToLetters(text).size()));
    Show();
}

// --- writing

void UIInputField::OnPointerClick(PointerEvent& event) {
    if (!CanBeUsed()) return;
    // Puts the caret at the end; the click moves it below if there is text to hit.
    BeginWriting();
    UICanvas* canvas = UICanvas::Above(*object);
    if (!label || !canvas || text.empty()) return;
    int character = label->Layout().CaretAt(label->object->ToLocal(canvas->ToWorld(event.position)));
    // The layout counts characters, the caret letters. An "e" with a combining accent is one
    // character but two letters, so a click right behind it gives caret 2.
    SetCaret(static_cast<int>(ToLetters(std::string_view(text).substr(0, CharacterStart(text, character))).size()));
}

void UIInputField::BeginWriting() {
    if (isWriting || !CanBeUsed()) return;
    // Set before SetCaret and Watch, as ShowCaret hides the caret and Watch ends at once while
    // this is false.
    isWriting = true;
    Input& input = World::Current().Part<Input>();
    input.onKey.Add(this, &UIInputField::OnKey);
    input.SetTextInput(true);
    // The count of bytes is never below that of letters, so SetCaret cuts it down to the end of
    // the text.
    SetCaret(static_cast<int>(text.size()));
    Run(Watch());
}

void UIInputField::EndWriting() {
    if (!isWriting) return;
    // Cleared before Show, which then hides the caret and puts the margin back, and before onEnd,
    // so that a handler calling EndWriting gets no second round.
    isWriting = false;
    Input& input = World::Current().Part<Input>();
    input.onKey.Remove(this, &UIInputField::OnKey);
    input.SetTextInput(false);
    Show();
    BoundEvent<std::string> now = onEnd;
    now.Raise(text);
}

void UIInputField::OnKey(const InputEvent& event) {
    if (event.kind == InputEvent::Kind::Text) return Write(event.text);
    if (event.phase != TouchPhase::Began) return;
    std::u32string letters = ToLetters(text);
    auto before = [&](int at) {   // a letter with all that is written on it
        while (--at > 0 && ContinuesCharacter(letters, static_cast<size_t>(at))) {}
        return at;
    };
    auto after = [&](int at) {
        while (++at < static_cast<int>(letters.size()) && ContinuesCharacter(letters, static_cast<size_t>(at))) {}
        return at;
    };
    const std::string& key = event.text;
    if (key == "Backspace") Erase(before(caret), caret);
    else if (key == "Delete") Erase(caret, after(caret));
    else if (key == "Left") SetCaret(before(caret));
    else if (key == "Right") SetCaret(after(caret));
    else if (key == "Home") SetCaret(0);
    else if (key == "End") SetCaret(static_cast<int>(letters.size()));
    else if (key == "Return" || key == "Keypad Enter" || key == "Escape") EndWriting();
}

// The caret blinks, and a press anywhere else ends the writing.
Routine UIInputField::Watch() {
    constexpr double kBlink = 0.5;
    World& world = World::Current();
    double since = world.clock.realTime;
    int seenCaret = caret;
    while (isWriting) {
        // A caret that moved starts its blink anew and so is seen at once. At 0.7 seconds the rest
        // is 1.4 and it is hidden; at 1.2 it is 0.4 and it shows again.
        if (std::exchange(seenCaret, caret) != caret) since = world.clock.realTime;
        if (caretMark) caretMark->SetEnabled(std::fmod((world.clock.realTime - since) / kBlink, 2) < 1);
        co_await NextFrame{};
        Input& input = world.Part<Input>();
        if (!input.WasPressed()) continue;
        UIHit hit = world.Part<UICanvases>().At(input.Position());
        if (!hit || !hit.graphic->object->IsBelow(object)) EndWriting();
    }
}

// --- what is seen

void UIInputField::Show() {
    if (placeholder) placeholder->SetEnabled(text.empty());
    if (!label) return;
    // Must be set before ShowCaret, which asks the label's layout for places.
    label->text = text;
    ShowCaret();
}

void UIInputField::ShowCaret() {
    if (!isWriting) {
        label->marginLeft = margin;
        if (caretMark) caretMark->SetEnabled(false);
        return;
    }
    // A long text moves so that the caret stays in sight.
    int character = CountCharacters(ToText(ToLetters(text).substr(0, static_cast<size_t>(caret))));
    Rect place = label->Layout().CaretBefore(character), room = label->GetRect().LocalRect();
    float left = room.x + margin, right = room.Right() - label->marginRight;
    // How far the caret lies outside the visible room. If it stands 30 past the right edge, a
    // margin of 10 becomes -20; going back to the start brings it to 10 again, and min lets it go
    // no further.
    float shift = place.x < left ? left - place.x : place.x > right ? right - place.x
                                                                    : 0;
    if (shift != 0 && label->align == TextAlign::Left) {
        label->marginLeft = std::min(margin, label->marginLeft + shift);
        // The new margin moved the letters, so the old place is no longer right.
        place = label->Layout().CaretBefore(character);
    }
    if (!caretMark) {
        caretMark = NewObject("Caret", label->object)->Add<UIImage>();
        // Otherwise the mark could catch presses meant for the field.
        caretMark->catchesTouches = false;
    }
    caretMark->color = label->color;
    caretMark->GetRect().SetSize({label->FontSize() / 12, place.height});
    caretMark->object->SetLocalPosition({place.x, place.y + place.height / 2, 0});
}
