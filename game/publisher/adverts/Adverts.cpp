#include "game/publisher/adverts/Adverts.h"

#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"
#include "game/publisher/sdkproxy/SdkProxy.h"

using namespace Pelko;

static NativeObject AdvertSdk() { return World::Current().Part<NativeBridge>().Class(SdkProxy::SdkProxyClassName); }

void Advert::Tell(const std::string& action, NativeArguments arguments) const {
    arguments.insert(arguments.begin(), SdkProxy::activity());
    try {
        AdvertSdk().CallWith(action + kind + "Ad", arguments);
    } catch (const NativeError& error) {
        Log::Info("Adverts: {}", error.what());
    }
}

bool Advert::IsLoaded() const {
    try {
        return AdvertSdk().Call("is" + kind + "AdLoaded", SdkProxy::activity()).As<bool>();
    } catch (const NativeError&) {
        return false;
    }
}

NativeObject Advert::Listener() {
    NativeObject listener("com.pelko.sdkproxy.OnAdListener");
    listener.On("onAdLoaded", [this] { OnAdLoaded(); });
    listener.On("onAdFailed", [this](std::string errorReason) { OnAdFailed({0, errorReason}); });
    listener.On("onAdOpened", [this] { OnAdOpened(); });
    listener.On("onAdOpening", [] {});
    listener.On("onAdClosed", [this] { OnAdClosed(); });
    listener.On("onAdLeftApplication", [this] { OnAdLeavingApplication(); });
    return listener;
}

NativeObject InterstitialAd::Listener() {
    return Advert::Listener().On("onAdOpening", [this] { OnAdClicked(); });
}

// "BottomCenter" is BOTTOMCENTER on the phone.
static NativeObject PositionOnPhone(AdPosition position) {
    static constexpr const char* kNames[] = {"NONE", "TOP", "BOTTOM", "TOPLEFT", "TOPRIGHT", "BOTTOMLEFT",
                                             "BOTTOMRIGHT", "CENTER", "LEFTCENTER", "RIGHTCENTER", "TOPCENTER", "BOTTOMCENTER"};
    try {
        return World::Current().Part<NativeBridge>().Class("com.pelko.sdkproxy.AdPosition").Field(kNames[static_cast<int>(position) + 1]).As<NativeObject>();
    } catch (const NativeError&) {
        return {};
    }
}

void BannerAd::LoadAd() { Tell("load", {PositionOnPhone(position), Listener()}); }
void BannerAd::ShowAd(AdPosition elsewhere) { Tell("show", {PositionOnPhone(elsewhere)}); }

// The first reward that a device ever got says how much all later ones are.
static float AmountOfReward(float amount) {
    auto& preferences = World::Current().Part<Preferences>();
    const float first = preferences.GetFloat("r_amount", -1);
    if (first != -1) return first;
    preferences.SetFloat("r_amount", amount);
    return amount;
}

NativeObject RewardVideoAd::Listener() {
    return Advert::Listener()
        .On("onAdStarted", [this] { OnAdStarted(); })
        .On("onAdRewarded", [this](std::string type, float amount) { OnAdRewarded({type, AmountOfReward(amount)}); })
        .On("onAdCompleted", [this] { OnAdCompleted(); });
}
