#include "game/publisher/adverts/AdsController.h"

#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "game/publisher/sdkproxy/SdkProxy.h"
#include "game/publisher/sdkproxy/SdkProxyController.h"
#include "game/publisher/sdkproxy/Toast.h"

using Pelko::FailedEventArgs;

static constexpr const char* kNoAds = "No_Ads";

DESCRIBE(AdsController) { type.Base<Component>(); }

void AdsController::WhenCreated() {
    World::Current().scenes.KeepAcrossLoads(object);
    if (Instance.Get()) return DestroyNow(object);
    Instance = this;
}

void AdsController::WhenStarted() {
    isAdsPurchased = World::Current().Part<Preferences>().GetInt(kNoAds) == 1;
    if (!isAdsPurchased) {
        RequestBanner();
        RequestInterstitial();
        RequestFullScreen();
    }
    InitRewardedVideo();
    if (!isAdsPurchased) rewardVideo->LoadAd();
}

static void CallIfAny(const AdsController::Action& action) {
    if (action) action();
}
static void LogAdvert(const char* what) { Log::Info("Handle{} event received", what); }

void AdsController::RequestBanner() {
    banner = std::make_unique<Pelko::BannerAd>(Pelko::AdPosition::Bottom);
    banner->LoadAd();
}

void AdsController::RequestInterstitial() {
    interstitial = std::make_unique<Pelko::InterstitialAd>();
    interstitial->OnAdOpened.Add([this] { OnInterstitialAdOpened(); });
    interstitial->OnAdClosed.Add([this] { LogAdvert("InterstitialClosed"), CallIfAny(_OnInterstitialAdClosed), OnInterstitialAdClosed(); });
    interstitial->OnAdClicked.Add([this] { LogAdvert("InterstitialClicked"), CallIfAny(_OnInterstitialAdClicked), OnInterstitialAdClicked(); });
    interstitial->LoadAd();
}

void AdsController::RequestFullScreen() {
    fullscreen = std::make_unique<Pelko::FullScreenAd>();
    fullscreen->OnAdOpened.Add([this] { OnFullScreenAdOpened(); });
    fullscreen->OnAdClosed.Add([this] { LogAdvert("FullScreenClosed"), CallIfAny(_OnFullScreenAdClosed), OnFullScreenAdClosed(); });
    fullscreen->LoadAd();
}

void AdsController::InitRewardedVideo() {
    rewardVideo = std::make_unique<Pelko::RewardVideoAd>();
    rewardVideo->OnAdLoaded.Add([] { LogAdvert("RewardVideoLoaded"); });
    rewardVideo->OnAdStarted.Add([] { LogAdvert("RewardVideoStarted"); });
    rewardVideo->OnAdLeavingApplication.Add([] { LogAdvert("RewardVideoLeftApplication"); });
    rewardVideo->OnAdFailed.Add([this](const FailedEventArgs& args) {
        Log::Info("HandleRewardVideoFailed event received with message: {}", args.Message);
        isFilmOpen = false;
        if (_cbFail) _cbFail(args);
    });
    rewardVideo->OnAdOpened.Add([this] { LogAdvert("RewardVideoOpened"), isFilmOpen = true, OnRewardVideoAdOpened(); });
    rewardVideo->OnAdRewarded.Add([this](const Pelko::Reward& reward) {
        Log::Info("HandleRewardVideoRewarded event received for {} {}", reward.Amount, reward.Type);
        Run(RewardVideoRewarded());
    });
    rewardVideo->OnAdClosed.Add([this] { isFilmOpen = false, Run(RewardVideoClosed()); });
}

// --- films

bool AdsController::IsRewardVideoLoaded() {
    const AdsController* ads = Instance.Get();
    return ads && (SdkProxyController::Get().IsDemoAd() || (ads->rewardVideo && ads->rewardVideo->IsLoaded()));
}

static bool IsDeviceChinese() { return World::Current().Part<Device>().language.starts_with("Chinese"); }

void AdsController::ShowRewardVideo(onReward reward, onFail fail) {
    AdsController* ads = Instance.Get();
    if (!IsRewardVideoLoaded()) {
        Pelko::Toast::ShowMessage(IsDeviceChinese() ? "广告暂未准备好" : "Reward video ad is not ready yet");
        Log::Info("Reward video ad is not ready yet");
        if (fail) fail({1, ""});
        return;
    }
    ads->_cbReward = std::move(reward);
    ads->_isThanked = false;
    if (SdkProxyController::Get().IsDemoAd()) {
        ads->Run(ads->WatchDemo());
        return;
    }
    ads->_cbFail = std::move(fail);
    ads->rewardVideo->ShowAd();
}

Routine AdsController::WatchDemo() {
    co_await RealSeconds(0.1f);
    Thank();
    co_await RealSeconds(0.5f);
    co_await RewardVideoClosed();
}

Routine AdsController::RewardVideoRewarded() {
    co_await EndOfFrame();
    Thank();
}

// Once for each film, however often the phone reports it.
void AdsController::Thank() {
    if (std::exchange(_isThanked, true)) return;
    if (const onReward reward = std::exchange(_cbReward, nullptr)) reward(0);
    else Pelko::Toast::ShowMessage(IsDeviceChinese() ? "恭喜获得奖励" : "Rewarded");
}
Routine AdsController::RewardVideoClosed() {
    LogAdvert("RewardVideoClosed");
    co_await EndOfFrame();
    OnRewardVideoAdClosed();
}

// --- between two screens

void AdsController::ShowInterstitial(Action onClose, Action onClick) {
    AdsController* ads = Instance.Get();
    if (!ads || ads->isAdsPurchased || !ads->IsInterstitialLoaded()) return CallIfAny(onClose);
    ads->_OnInterstitialAdClosed = std::move(onClose);
    ads->_OnInterstitialAdClicked = std::move(onClick);
    ads->interstitial->ShowAd();
}

void AdsController::ShowFullScreen(Action onClose) {
    if (isAdsPurchased || !IsFullScreenLoaded()) return CallIfAny(onClose);
    _OnFullScreenAdClosed = std::move(onClose);
    fullscreen->ShowAd();
}

// --- beside the game

void AdsController::ShowBanner() {
    if (isAdsPurchased) return HideBanner();
    if (banner) banner->ShowAd();
}
void AdsController::ShowBanner(Pelko::AdPosition position) {
    if (isAdsPurchased) return HideBanner();
    if (banner) banner->ShowAd(position);
}
void AdsController::HideBanner() {
    if (banner) banner->HideAd();
}
void AdsController::ShowFloatAd(Pelko::AdPosition position) { Pelko::SdkProxy::Instance().ShowFloatAd(position); }
void AdsController::HideFloatAd() { Pelko::SdkProxy::Instance().HideFloatAd(); }

void AdsController::RemoveAds() {
    isAdsPurchased = true;
    World::Current().Part<Preferences>().SetInt(kNoAds, 1);
    HideBanner();
}
