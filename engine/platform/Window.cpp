/*
 * Opens a window with an OpenGL ES 3.0 context through SDL and turns SDL's events into
 * InputEvents. Open prepares hints and attributes, builds a System that owns the SDL objects, and
 * gives it to the Window, which adds the graphics device and measures itself. Poll then empties
 * SDL's queue, keeps size, context and finger numbers up to date on the way, and puts injected
 * events last. With SDL's "offscreen" driver there is no display, and resizing and pacing go other
 * ways.
 */
#include "engine/platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <string_view>

#include "engine/base/Log.h"
#include "engine/platform/GraphicsDevice.h"

InputEvent InputEvent::Touch(TouchPhase phase, Vec2 position, int finger) {
    InputEvent event;
    event.phase = phase;
    event.position = position;
    event.finger = finger;
    return event;
}
InputEvent InputEvent::Key(std::string name, TouchPhase phase) {
    InputEvent event;
    event.kind = Kind::Key;
    event.phase = phase;
    event.text = std::move(name);
    return event;
}
InputEvent InputEvent::Simple(Kind kind, bool isOn) {
    InputEvent event;
    event.kind = kind;
    event.isOn = isOn;
    return event;
}

// Owns the SDL objects and also cleans up when Open gives up halfway, so each may still be null.
// The context goes before its window, and both before the video system.
struct Window::System {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    std::string title;
    Uint32 flags = 0;
    bool hasDisplay = true;

    bool MakeWindow(int width, int height) {
        // This overwrites the pointer without destroying the window it held; SetSize keeps the old
        // one for that reason.
        window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
        return window;
    }
    ~System() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

std::unique_ptr<Window> Window::Open(const WindowSettings& settings) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");       // a finger is no mouse, and the other way round
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // The back key then arrives as a key event, which NameOf calls "Escape", instead of leaving
    // the program.
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_ANDROID_BLOCK_ON_PAUSE, "0");   // the game saves when it goes to the background
    // On X11 SDL would otherwise use GLX by default.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // Otherwise SDL catches SIGINT and SIGTERM and turns them into SDL_QUIT.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_setenv("XDG_RUNTIME_DIR", "/tmp", 0);            // where none is named, the search for a display complains to the player
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Error("No window: {}", SDL_GetError());
        return nullptr;
    }
    // Made only after the video system has started, because its destructor shuts that down again.
    auto system = std::make_unique<System>();
    // The attributes must be set before the window is made, since its pixel format is chosen by
    // them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_DOUBLEBUFFER, 1);

    system->title = settings.title;
    system->flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | (settings.isResizable ? SDL_WINDOW_RESIZABLE : 0);
    system->hasDisplay = std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
    if (!system->hasDisplay) SDL_setenv("EGL_PLATFORM", "surfaceless", 0);   // nor looks for one
    if (!system->MakeWindow(settings.width, settings.height) ||
        !(system->context = SDL_GL_CreateContext(system->window))) {
        Log::Error("No window: {}", SDL_GetError());
        return nullptr;
    }
    // With 1 each swap waits for the display's refresh; without a display there is nothing to wait
    // for.
    SDL_GL_SetSwapInterval(system->hasDisplay ? 1 : 0);
    // SDL starts text input by itself on machines without a screen keyboard. Stopped here, text
    // events come only after SetTextInput(true).
    SDL_StopTextInput();
    return std::unique_ptr<Window>(new Window(std::move(system)));
}

// Creating the context has also made it current, so the device can be built here. MeasureSize
// needs both the window and the device.
Window::Window(std::unique_ptr<System> opened) : system(std::move(opened)), device(new GraphicsDevice) { MeasureSize(); }

// The device goes while the context still exists; System's destructor deletes that afterwards.
Window::~Window() { device.reset(); }

void Window::MeasureSize() {
    // The size in pixels, which on a high-density display can be larger than the window's own size
    // in SDL's units.
    SDL_GL_GetDrawableSize(system->window, &width, &height);
    device->SetWindowSize(width, height);
}

bool Window::IsSeen() const { return system->hasDisplay || SDL_getenv("SDL_VIDEODRIVER"); }

void Window::SetSize(int newWidth, int newHeight) {
    if (newWidth == width && newHeight == height) return;
    // This is only a request: width and height change when Poll meets the size event that follows.
    if (system->hasDisplay) return SDL_SetWindowSize(system->window, newWidth, newHeight);

    // Without a display a window's picture keeps the size it was born with: the drawing moves to a new one.
    SDL_Window* old = system->window;
    if (!system->MakeWindow(newWidth, newHeight)) {
        Log::Error("The window keeps its size: {}", SDL_GetError());
        system->window = old;
        return;
    }
    // The context moves to the new window before the old one, on which it was current, is
    // destroyed.
    SDL_GL_MakeCurrent(system->window, system->context);
    SDL_DestroyWindow(old);
    MeasureSize();
    Inject(InputEvent::Simple(InputEvent::Kind::Resize));
}

void Window::LoseGraphics() {
    SDL_GL_DeleteContext(system->context);
    system->context = SDL_GL_CreateContext(system->window);
    // The same event that SDL sends after a real loss. The device hears of it only when Poll
    // reaches it.
    SDL_Event event{.type = SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&event);
}

void Window::SetTextInput(bool wanted) { wanted ? SDL_StartTextInput() : SDL_StopTextInput(); }
void Window::Present() {
    SDL_GL_SwapWindow(system->window);
    if (!system->hasDisplay) device->Finish();   // no display sets the pace, and the work would pile up
}

Vec2 Window::FromWindow(int x, int y) const {
    int windowWidth = 1, windowHeight = 1;
    SDL_GetWindowSize(system->window, &windowWidth, &windowHeight);
    // From window units counted from the top to pixels counted from the bottom. With a window of
    // 540 x 960 and 1080 x 1920 pixels, (270, 0) becomes (540, 1919). Multiplying before dividing
    // keeps the whole-number division from losing the scale.
    return {static_cast<float>(x * width / windowWidth), static_cast<float>(height - 1 - y * height / windowHeight)};
}

// Gives each touch the lowest free number and keeps it until the finger lifts. If ids 7 and 9 hold
// numbers 0 and 1 and 7 lifts, the next touch gets 0 again, while 9 stays 1. A move or an end
// without a known beginning is dropped.
void Window::AddTouch(int64_t id, TouchPhase phase, float x, float y) {
    auto finger = std::find(fingers.begin(), fingers.end(), id);
    if (finger == fingers.end()) {
        if (phase != TouchPhase::Began) return;
        finger = std::find(fingers.begin(), fingers.end(), 0);
        if (finger == fingers.end()) finger = fingers.insert(finger, 0);
        *finger = id;
    }
    // SDL gives fractions from 0 to 1 counted from the top left, so (0, 0) becomes the pixel (0,
    // height - 1).
    Vec2 place{x * (width - 1), (1 - y) * (height - 1)};
    events.push_back(InputEvent::Touch(phase, place, static_cast<int>(finger - fingers.begin())));
    // Freed only after the event has taken its number from the place in the list.
    if (phase == TouchPhase::Ended || phase == TouchPhase::Cancelled) *finger = 0;
}

void Window::WaitForEvent(float seconds) {
    // With nullptr SDL leaves the event in its queue for Poll. Injected events are not in that
    // queue, so with one waiting there must be no sleep. 0.5 seconds become 500 ms; less than one
    // becomes 0.
    if (injected.empty()) SDL_WaitEventTimeout(nullptr, static_cast<int>(seconds * 1000));
}

// Names as people say them; the phone's back key does what Escape does.
static std::string NameOf(SDL_Keycode key) { return key == SDLK_AC_BACK ? "Escape" : SDL_GetKeyName(key); }

const std::vector<InputEvent>& Window::Poll() {
    using Kind = InputEvent::Kind;
    events.clear();
    auto add = [this](InputEvent event) { events.push_back(std::move(event)); };
    SDL_Event e;
    while (SDL_PollEvent(&e)) {
        switch (e.type) {
            // The id is raised by one because SDL's may be 0, which marks a free number in
            // fingers.
            case SDL_FINGERDOWN: AddTouch(e.tfinger.fingerId + 1, TouchPhase::Began, e.tfinger.x, e.tfinger.y); break;
            case SDL_FINGERMOTION: AddTouch(e.tfinger.fingerId + 1, TouchPhase::Moved, e.tfinger.x, e.tfinger.y); break;
            case SDL_FINGERUP: AddTouch(e.tfinger.fingerId + 1, TouchPhase::Ended, e.tfinger.x, e.tfinger.y); break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (e.button.button != SDL_BUTTON_LEFT) break;
                add(InputEvent::Touch(e.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Began : TouchPhase::Ended,
                                      FromWindow(e.button.x, e.button.y), InputEvent::kMouse));
                break;
            case SDL_MOUSEMOTION:
                add(InputEvent::Touch(TouchPhase::Moved, FromWindow(e.motion.x, e.motion.y), InputEvent::kMouse));
                // Only the left button counts as a touch, so moving with just the right one held
                // is a hover, too.
                if (!(e.motion.state & SDL_BUTTON_LMASK)) events.back().kind = Kind::Hover;
                break;
            case SDL_MOUSEWHEEL:
                add(InputEvent::Touch(TouchPhase::Moved, FromWindow(e.wheel.mouseX, e.wheel.mouseY), InputEvent::kMouse));
                events.back().kind = Kind::Wheel;
                // The precise values keep fractions of a notch, as touchpads send them.
                events.back().wheel = {e.wheel.preciseX, e.wheel.preciseY};
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                add(InputEvent::Key(NameOf(e.key.keysym.sym), e.type == SDL_KEYDOWN ? TouchPhase::Began : TouchPhase::Ended));
                events.back().isOn = e.key.repeat != 0;
                break;
            case SDL_TEXTINPUT:
                add(InputEvent::Simple(Kind::Text));
                events.back().text = e.text.text;
                break;
            case SDL_DISPLAYEVENT: turns += e.display.event == SDL_DISPLAYEVENT_ORIENTATION; break;
            case SDL_WINDOWEVENT:
                switch (e.window.event) {
                    case SDL_WINDOWEVENT_SIZE_CHANGED:
                        // Measured first, so that Width() and Height() are already new when the
                        // caller reads the event.
                        MeasureSize();
                        add(InputEvent::Simple(Kind::Resize));
                        break;
                    case SDL_WINDOWEVENT_FOCUS_GAINED: add(InputEvent::Simple(Kind::Focus, true)); break;
                    case SDL_WINDOWEVENT_FOCUS_LOST: add(InputEvent::Simple(Kind::Focus, false)); break;
                    case SDL_WINDOWEVENT_MINIMIZED: add(InputEvent::Simple(Kind::Pause, true)); break;
                    case SDL_WINDOWEVENT_RESTORED: add(InputEvent::Simple(Kind::Pause, false)); break;
                }
                break;
            case SDL_RENDER_DEVICE_RESET:   // the system has made a new context already
                // Kept so that the destructor deletes the context now in use. LoseGraphics ends up
                // here as well.
                system->context = SDL_GL_GetCurrentContext();
                device->StartAnew();
                break;
            // Minimizing and restoring the window give the same events, so a listener has to bear
            // two in a row with the same isOn.
            case SDL_APP_WILLENTERBACKGROUND: add(InputEvent::Simple(Kind::Pause, true)); break;
            case SDL_APP_DIDENTERFOREGROUND: add(InputEvent::Simple(Kind::Pause, false)); break;
            case SDL_APP_TERMINATING:
            case SDL_QUIT: add(InputEvent::Simple(Kind::Quit)); break;
        }
    }
    for (InputEvent& event : injected) events.push_back(std::move(event));
    injected.clear();
    return events;
}
