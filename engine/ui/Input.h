#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/platform/Window.h"

class World;

// What the player does in this frame: World::Current().Part<Input>(). The same questions have the same answers for the
// whole frame. Places are pixels from the lower left corner.
class Input {
 public:
    explicit Input(World& world);

    void ReadFrom(Window* window) { source = window; }   // from now on; none: only what is injected
    void Inject(InputEvent event) { coming.push_back(std::move(event)); }
    void ReadWindow();                       // each frame does; call it while there are none, in the background

    struct Finger {
        int id;
        TouchPhase phase;        // Resting: it lies still
        Vec2 position, delta;
    };
    const std::vector<Finger>& Touches() const { return touches; }   // in the order in which they came
    void SetMultiTouch(bool value) { isMultiTouch = value; }         // off: only the first finger counts

    // The mouse's left button, or the first finger.
    bool WasPressed() const { return primary.wentDown; }
    bool IsHeld() const { return primary.isDown; }
    bool WasReleased() const { return primary.wentUp; }
    Vec2 Position() const { return position; }
    float Wheel() const { return wheel; }                            // notches up

    // By their names: "Escape" (the phone's back key, too), "Return", "Keypad Enter", "Left", "A".
    bool WasPressed(std::string_view key) const;
    bool IsHeld(std::string_view key) const;
    bool WasReleased(std::string_view key) const;

    // The player writes a text: a phone shows its keyboard, and keys and letters are told as they come.
    void SetTextInput(bool wanted);
    Event<const InputEvent&> onKey;

 private:
    struct Button {
        bool isDown = false, wentDown = false, wentUp = false;
    };
    struct Key : Button {
        std::string name;
    };
    void EachFrame();
    bool Take(const InputEvent& event);   // false: it must wait for the next frame
    bool TakeTouch(const InputEvent& event);
    void TakeKey(const InputEvent& event);
    void Tell(const InputEvent& event);
    const Key* Find(std::string_view key) const;

    World& world;
    Window* source = nullptr;
    std::vector<InputEvent> coming, now;
    std::vector<Finger> touches;
    std::vector<Key> keys;                // all that were ever pressed
    Button primary;
    int primaryFinger = 0;
    Vec2 position;
    float wheel = 0;
    bool isMultiTouch = true;
};
