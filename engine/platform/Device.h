#pragma once

#include <functional>
#include <string>
#include <string_view>

class World;

// What the game can ask about the device under it: World::Current().Part<Device>(). Tests and stories write other
// answers over these.
class Device {
 public:
    enum class Platform { Desktop, Android };
    struct Size {
        int width = 0, height = 0;
    };
    struct Margins {
        float left = 0, right = 0, bottom = 0, top = 0;
    };
    struct Advertising {
        std::string id;
        bool trackingEnabled = false;
        std::string error;
    };

    explicit Device(World& world);

    Platform platform;
    std::string id;          // the same for as long as the player's data folder exists
    std::string model;
    std::string system;      // name and version
    std::string language;    // in English: "English", "Japanese", "ChineseSimplified"
    std::string appVersion;
    bool isDevelopmentBuild;

    // These are known once the window is open; before it they are empty.
    std::function<Size()> screenSize;
    std::function<std::string()> graphicsVendor, graphicsName;

    Margins CameraHole() const;   // pixels along the screen's edges that it or round corners take

    void SetNeverSleep(bool value);

    // A phone thinks about it, so the answer comes in a later frame.
    void AskAdvertisingId(std::function<void(const Advertising&)> then);
    Advertising advertising{{}, false, "This device has no advertising id"};

    static std::string LanguageName(std::string_view code, std::string_view country);   // "zh", "TW"

 private:
    World& world;
};
