/*
 * Checks what the game learns about the machine it runs on: a lasting id, screen and graphics,
 * language names, the advertising id and the camera's cutout. Some answers come from the real
 * system, others are planted in the device or played by native objects made up for the test. The
 * expectations for the system's name hold on Linux only.
 */
#include "engine/platform/Device.h"
#include "engine/platform/NativeBridge.h"

#include <SDL.h>
#include <doctest/doctest.h>

#include "engine/scene/World.h"

TEST_CASE("a device knows itself again") {
    std::string id;
    {
        // This world ends with the block, so the second one can only know the id if it was kept
        // outside the world.
        World world;
        auto& device = world.Part<Device>();
        id = device.id;
        CHECK(id.size() == 36);
        CHECK_FALSE(device.model.empty());
        CHECK(device.system.starts_with("Linux "));
        CHECK(device.appVersion.find('.') != std::string::npos);
    }
    World world;
    CHECK(world.Part<Device>().id == id);
}

TEST_CASE("screen and graphics are known once there is a window") {
    World world;
    auto& device = world.Part<Device>();
    device.SetNeverSleep(true);   // harmless before it
    CHECK(device.screenSize().width == 0);
    CHECK(device.graphicsVendor().empty());

    REQUIRE(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    // The attributes must be set before the window is created, as SDL takes them into account
    // there.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 90, 160, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    // Creating the context also makes it current, and without a current one OpenGL can't name its
    // vendor.
    SDL_GLContext context = SDL_GL_CreateContext(window);
    REQUIRE_MESSAGE(context, SDL_GetError());
    CHECK(device.screenSize().width > 0);
    CHECK_FALSE(device.graphicsVendor().empty());
    CHECK_FALSE(device.graphicsName().empty());
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_CASE("languages have English names, and Chinese has three") {
    struct Row {
        const char *code, *country, *name;
    };
    // The country matters for Chinese only: CN and TW each have a name, no country gives the plain
    // one, and an unknown code still gets an answer.
    for (auto& row :
         {Row{"en", "US", "English"}, Row{"pt", "BR", "Portuguese"}, Row{"zh", "", "Chinese"},
          Row{"zh", "CN", "ChineseSimplified"}, Row{"zh", "TW", "ChineseTraditional"}, Row{"xx", "", "Unknown"}})
        CHECK(Device::LanguageName(row.code, row.country) == row.name);
}

TEST_CASE("the advertising id comes in a later frame") {
    World world;
    auto& device = world.Part<Device>();
    device.advertising = {"ad-1", true, ""};
    std::string got;
    // The answer is held back until a frame is played, so a caller never hears it before its own
    // call has returned.
    device.AskAdvertisingId([&](const Device::Advertising& answer) { got = answer.id; });
    CHECK(got.empty());
    world.Frame(0.1f);
    CHECK(got == "ad-1");
}

TEST_CASE("a phone tells where its camera looks through the screen, and a computer has no hole") {
    World world;
    Device& device = world.Part<Device>();
    CHECK(device.CameraHole().top == 0);
    // Imitates the chain that Android offers: the activity gives the window, that its decor view,
    // that the insets and those the cutout, which knows its four edges.
    NativeObject hole("Cutout"), insets("Insets"), view("View"), window("Window"), activity("Activity");
    for (auto [edge, pixels] : {std::pair{"Left", 0}, {"Right", 0}, {"Bottom", 12}, {"Top", 90}})
        hole.On(std::string("getSafeInset") + edge, [pixels] { return pixels; });
    bool hasHole = true;
    // Looks at hasHole at each call, so the same chain can later answer with an empty object, as a
    // screen without a cutout does.
    insets.On("getDisplayCutout", [&] { return hasHole ? hole : NativeObject(); });
    view.On("getRootWindowInsets", [&] { return insets; });
    window.On("getDecorView", [&] { return view; });
    activity.On("getWindow", [&] { return window; });
    // Until here the class was not defined, and the first check shows that the hole then counts as
    // 0.
    world.Part<NativeBridge>().Define("org.libsdl.app.SDLActivity").On("getContext", [&] { return activity; });
    CHECK(device.CameraHole().top == 90);
    CHECK(device.CameraHole().bottom == 12);
    hasHole = false;
    CHECK(device.CameraHole().top == 0);
}
