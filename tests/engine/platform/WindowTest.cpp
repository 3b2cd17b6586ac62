/*
 * Opens real windows through SDL and checks size, drawing and input. Tests push SDL events into
 * the queue, and Poll turns them into the engine's own events, so a test has to push first and
 * poll afterwards. Colours are checked by reading single pixels back from the device.
 */
#include "engine/platform/Window.h"

#include <SDL.h>
#include <doctest/doctest.h>

#include "engine/platform/GraphicsDevice.h"

static std::unique_ptr<Window> OpenWindow(int width = 300, int height = 200) {
    auto window = Window::Open({.title = "Check", .width = width, .height = height});
    REQUIRE(window);
    // Opening a window may leave events behind; they are taken out here so that tests count only
    // their own.
    window->Poll();
    return window;
}

static Color32 PixelAt(Window& window, int x, int y) {
    uint8_t p[4];
    window.Device().ReadPixels({x, y, 1, 1}, p);
    return {p[0], p[1], p[2], p[3]};
}

TEST_CASE("a window opens without a display, draws in software, and takes another size") {
    auto window = OpenWindow();
    CHECK(window->Device().Name().find("llvmpipe") != std::string::npos);
    CHECK_FALSE(window->IsPortrait());
    window->SetSize(400, 700);
    // The new size is reported once, and the second Poll shows that events are handed out a single
    // time.
    REQUIRE(window->Poll().size() == 1);
    CHECK(window->Poll().empty());
    CHECK(window->IsPortrait());
    window->Device().DrawInto(nullptr);
    window->Device().Clear({0, 0.5f, 1, 1});
    // In 400 by 700 pixels this is the corner farthest from the origin, so the clear must cover
    // the new size. Half of 255 is 127.5, which becomes 128.
    CHECK(PixelAt(*window, 399, 699) == Color32{0, 128, 255, 255});
}

TEST_CASE("touches and keys arrive in pixels from the lower left, by finger number and by name") {
    auto window = OpenWindow();
    auto touch = [](Uint32 type, SDL_FingerID finger, float x, float y) {
        SDL_Event e = {};
        e.tfinger = {type, 0, 1, finger, x, y, 0, 0, 1, 0};
        SDL_PushEvent(&e);
    };
    auto button = [](Uint32 type, Uint8 which, int x, int y) {
        SDL_Event e = {};
        e.button = {type, 0, 0, 0, which, 0, 1, 0, x, y};
        SDL_PushEvent(&e);
    };
    auto key = [](SDL_Keycode code) {
        SDL_Event e = {};
        e.type = SDL_KEYDOWN;
        e.key.keysym.sym = code;
        SDL_PushEvent(&e);
    };
    touch(SDL_FINGERDOWN, 70, 0, 1);
    // SDL counts fractions from the upper left with y going down. So (1, 0) is the upper right
    // corner, pixel 299,199 of 300 by 200.
    touch(SDL_FINGERDOWN, 71, 1, 0);
    touch(SDL_FINGERUP, 70, 0, 1);
    touch(SDL_FINGERDOWN, 72, 0.5f, 0.5f);   // takes the free number
    // The right button must leave no trace in the list below.
    button(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 0, 0);
    // The left button counts as finger -1, and its y of 0 at the top becomes 199.
    button(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 10, 0);
    key(SDLK_ESCAPE);
    // The back key of a phone arrives as Escape, hence two of them in the result.
    key(SDLK_AC_BACK);
    key(SDLK_RETURN);
    window->Inject(InputEvent::Touch(TouchPhase::Ended, {5, 6}, 1));

    std::string all;
    for (const InputEvent& event : window->Poll()) {
        if (event.kind == InputEvent::Kind::Key) all += event.text + " ";
        else all += std::to_string(event.finger) + ":" + std::to_string(std::lround(event.position.x)) + "," +
                    std::to_string(std::lround(event.position.y)) + " ";
    }
    CHECK(all == "0:0,0 1:299,199 0:0,0 0:150,100 -1:10,199 Escape Escape Return 1:5,6 ");
}

TEST_CASE("textures and shaders may outlive their window") {
    auto window = OpenWindow();
    uint8_t pixel[4] = {1, 2, 3, 4};
    auto texture = window->Device().MakeTexture({.width = 1, .height = 1}, pixel);
    window.reset();
    // The window that made the texture is gone by now, so the update must cope without it.
    GraphicsDevice::Update(*texture, {0, 0, 1, 1}, pixel, 1);
    auto next = OpenWindow();
    CHECK_FALSE(next->Device().Owns(texture.get()));
}
