#pragma once

#include <vector>

#include "engine/platform/Device.h"
#include "engine/scene/BoundEvent.h"
#include "engine/ui/UIImage.h"

// The first pictures that the player sees, one after the other.
class UISplashScreen : public Component {
 public:
    struct UISplash {
        struct OvveridePlatformTime {
            Device::Platform platform = Device::Platform::Android;
            float fadeInDuration = 0, fadeOutDuration = 0;
        };

        Ref<UIImage> image;
        float fadeInDuration = 0, fadeOutDuration = 0;     // seconds
        std::vector<OvveridePlatformTime> ovverideTimes;   // instead, on these; of several the last
        BoundEvent<> OnStart, OnShow, OnEnd;

        Routine Show();
    };

    std::vector<UISplash> splashes;
    BoundEvent<> Final;   // after the last one

    void WhenCreated() override;
    void WhenStarted() override { Run(ShowAll()); }

 private:
    Routine ShowAll();
};
