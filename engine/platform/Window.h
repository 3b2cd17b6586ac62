#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Math.h"

class GraphicsDevice;

enum class TouchPhase { Began, Moved, Ended, Cancelled, Resting };   // Resting: the finger is there, and nothing happened

// What the player or the system did, in the order in which it happened.
struct InputEvent {
    enum class Kind {
        Touch,    // a finger, or the mouse with its left button held: phase, finger, position
        Hover,    // the mouse without a button: position
        Wheel,    // position, wheel
        Key,      // phase (Began or Ended), text: its name; isOn: comes again because the key is held
        Text,     // text: what was written
        Focus,    // isOn: gained or lost
        Pause,    // isOn: to the background or back
        Resize,
        Quit,
    };
    static constexpr int kMouse = -1;   // the finger number of the mouse

    Kind kind = Kind::Touch;
    TouchPhase phase = TouchPhase::Began;
    int finger = 0;                     // 0 is the first one down; numbers are used again
    Vec2 position;                      // pixels from the lower left corner
    Vec2 wheel;                         // notches to the right and up
    std::string text;                   // "Escape" (the phone's back key, too), "Return", "Keypad Enter", "Left", "A"
    bool isOn = false;

    static InputEvent Touch(TouchPhase phase, Vec2 position, int finger = 0);
    static InputEvent Key(std::string name, TouchPhase phase = TouchPhase::Began);
    static InputEvent Simple(Kind kind, bool isOn = true);
};

struct WindowSettings {
    std::string title;
    int width = 540, height = 960;
    bool isResizable = true;
};

// The program's one window, or a phone's whole screen. It closes with its object; one is open at a time.
class Window {
 public:
    // None, and a line in the log, when the machine can't show one.
    static std::unique_ptr<Window> Open(const WindowSettings& settings);
    ~Window();
    Window(const Window&) = delete;

    int Width() const { return width; }      // in pixels
    int Height() const { return height; }
    bool IsPortrait() const { return height >= width; }
    int Turns() const { return turns; }      // of the phone in the player's hands
    void SetSize(int width, int height);
    void SetTextInput(bool wanted);          // a phone shows its keyboard

    // All since the last call. The list stays valid until the next one.
    const std::vector<InputEvent>& Poll();
    void WaitForEvent(float seconds);        // returns with the first one, or when the time is over
    // As if the player had done it: for stories and checks.
    void Inject(InputEvent event) { injected.push_back(std::move(event)); }
    // As when another program needed the graphics memory: all that lay on the device is gone.
    void LoseGraphics();

    GraphicsDevice& Device() { return *device; }
    void Present();                          // shows what was drawn

 private:
    struct System;
    explicit Window(std::unique_ptr<System> system);
    void MeasureSize();
    Vec2 FromWindow(int x, int y) const;
    void AddTouch(int64_t id, TouchPhase phase, float x, float y);

    std::unique_ptr<System> system;
    std::unique_ptr<GraphicsDevice> device;
    int width = 0, height = 0, turns = 0;
    std::vector<InputEvent> events, injected;
    std::vector<int64_t> fingers;            // the touch that has each number; 0: none
};
