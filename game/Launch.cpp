#include "game/Launch.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <random>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/AudioDevice.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "game/content/texts/Language.h"
#include "game/core/GeneralSettings.h"
#include "game/publisher/StandInSdk.h"

std::unique_ptr<Window> Launch::OpenWindow() const {
    WindowSettings settings{.title = "Brambu Park"};
    if (size.x > 0) settings.width = static_cast<int>(size.x), settings.height = static_cast<int>(size.y);
    return Window::Open(settings);
}

// What a player reads there are errors and warnings; all the rest is in the log beside his save.
std::unique_ptr<Window> Launch::OpenForPlayer() const {
    if (!isDebug) {
        Log::Print(false);
        Log::AddListener([](const Log::Message& message) {
            if (message.kind != Log::Kind::Info) fmt::print(stderr, "{}{}{}\n", message.text, message.place.empty() ? "" : "  @ ", message.place);
        });
    }
    auto window = OpenWindow();
    if (window && window->IsSeen()) return window;
    fmt::print(
        stderr,
        "There is no display to play on. Without one, --story FILE plays a story, and --show NAME --picture FILE draws a window.\n");
    return nullptr;
}

void Launch::Prepare(World& world, Window* window) const {
    Folders& folders = world.Part<Folders>();
    if (!dataFolder.empty()) {
        folders.persistent = dataFolder;
        Files::MakeFolder(dataFolder);
    }
    if (!streamingFolder.empty()) folders.streaming = streamingFolder;
    world.random.Seed(seed ? *seed : std::random_device()());
    if (!language.empty()) world.Part<Preferences>().SetText(Language::kLastLanguage, language);

    StandInSdk::Define(world);
    world.Part<StandInSdk>().isShopReady = isTester;
    world.Part<Input>().ReadFrom(window);
    world.Part<Assets>().LookIn(Files::Join(folders.streaming, "AssetBundles"));
    if (GeneralSettings* settings = isTester || isDebug ? GeneralSettings::Find() : nullptr) {
        settings->serverTestMode |= isTester;
        settings->_debugMode |= isDebug;
    }
    Screen& screen = world.Part<Screen>();
    screen.SetSize(size);
    screen.SetMargins([&world] {
        const Device::Margins hole = world.Part<Device>().CameraHole();
        return Screen::Margins{hole.left, hole.right, hole.bottom, hole.top};
    });
    if (!window) return;
    screen.ShowIn(window);
    world.Part<AudioDevice>().Open();   // before the first scene begins its music
}

// --- frames

// The display sets the pace; where it does not, or where it is faster than we aim for, we sleep.
class Pace {
 public:
    float NextFrame(int frameRate) {
        constexpr float kLongestFrame = 0.25f;   // after a hitch the game goes on where it was instead of leaping
        const std::chrono::duration<float> shortest(0.7f / static_cast<float>(std::max(frameRate, 1)));
        std::this_thread::sleep_until(last + std::chrono::duration_cast<Time::duration>(shortest));
        Time::time_point now = Time::now();
        return std::min(std::chrono::duration<float>(now - std::exchange(last, now)).count(), kLongestFrame);
    }

 private:
    using Time = std::chrono::steady_clock;
    Time::time_point last = Time::now();
};

void RunFrames(World& world, Window& window, Escape escape) {
    Input& input = world.Part<Input>();
    AudioDevice& speaker = world.Part<AudioDevice>();
    Pace pace;
    while (!world.WantsToEnd()) {
        if (world.IsPaused()) {
            speaker.Pause(true);
            while (world.IsPaused() && !world.WantsToEnd()) window.WaitForEvent(1), input.ReadWindow();
            speaker.Pause(false);
            pace = {};
        }
        world.Frame(pace.NextFrame(world.Part<Screen>().frameRate));
        if (escape == Escape::Ends && input.WasReleased("Escape")) world.Quit();
    }
}
