/*
 * Runs the opening pictures as one coroutine. The SDK is initialised on creation; after the start
 * ShowAll waits for one splash after the other, and Final is raised at the end of the frame in
 * which the last is done. With no splashes, Final still comes.
 */
#include "game/start/UISplashScreen.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/World.h"
#include "game/publisher/QvSDKManager.h"

static constexpr float kHoldSeconds = 0.5f;

DESCRIBE(Device::Platform) {
    type.Value("Desktop", Device::Platform::Desktop);
    type.Value("Android", Device::Platform::Android);
}
DESCRIBE(UISplashScreen::UISplash::OvveridePlatformTime) {
    using Time = UISplashScreen::UISplash::OvveridePlatformTime;
    type.Fields<&Time::platform, &Time::fadeInDuration, &Time::fadeOutDuration>();
}
DESCRIBE(UISplashScreen::UISplash) {
    using Splash = UISplashScreen::UISplash;
    type.Fields<&Splash::image, &Splash::fadeInDuration, &Splash::fadeOutDuration, &Splash::ovverideTimes,
                &Splash::OnStart, &Splash::OnShow, &Splash::OnEnd>();
}
DESCRIBE(UISplashScreen) {
    type.Base<Component>();
    type.Fields<&UISplashScreen::splashes, &UISplashScreen::Final>();
}

void UISplashScreen::WhenCreated() { QvSDKManager::InitSDK(); }

Routine UISplashScreen::ShowAll() {
    // The loop keeps a reference into splashes across its waits, so the list must not change while
    // it runs.
    for (UISplash& splash : splashes) co_await splash.Show();
    co_await EndOfFrame{};
    Final();
}

Routine UISplashScreen::UISplash::Show() {
    OnStart();
    float fadeOut = fadeOutDuration;
    for (const OvveridePlatformTime& own : ovverideTimes) {
        if (own.platform != World::Current().Part<Device>().platform) continue;
        fadeInDuration = own.fadeInDuration;
        fadeOut = own.fadeOutDuration;
    }
    // A duration of 0 skips the fade but not the hold. With 0.3 in and 0.2 out, OnShow comes after
    // about 0.8 seconds and OnEnd after about 1.0.
    if (fadeInDuration > 0) co_await Tween::Fade(image, 1, fadeInDuration);
    co_await Seconds(kHoldSeconds);
    OnShow();
    if (fadeOut > 0) co_await Tween::Fade(image, 0, fadeOut);
    OnEnd();
}
