#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Math.h"

class Window;
class World;

// How the game is started. What is left open the device decides.
struct Launch {
    std::string dataFolder;           // the player's files
    std::string streamingFolder;      // the game's own, instead of those beside the program
    std::string language;             // by its code: "DE"
    std::optional<uint64_t> seed;
    Vec2 size;                        // of the screen, in pixels
    std::string scene = "SplashScreen";   // that it begins with
    bool isDebug = false;             // the log tells what the game decides, and why; the console, too
    bool isTester = false;            // the settings have the test panel, and the shop takes orders without money

    std::unique_ptr<Window> OpenWindow() const;
    std::unique_ptr<Window> OpenForPlayer() const;   // none, and why on the console, where nobody would see it
    void Prepare(World& world, Window* window = nullptr) const;   // before anything of the world is used
};

// Frame after frame, until the game ends. In the background it rests and waits to be called back.
enum class Escape { IsTheGames, Ends };
void RunFrames(World& world, Window& window, Escape escape = Escape::IsTheGames);
