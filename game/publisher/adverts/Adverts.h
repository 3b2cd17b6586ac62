#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/platform/NativeBridge.h"
#include "game/publisher/sdkproxy/SdkAnswers.h"

// The adverts of the publisher's SDK. It keeps them; here are the calls that load and show them, and what it tells meanwhile.
namespace Pelko {

class Advert {
 public:
    Event<> OnAdLoaded, OnAdOpened, OnAdClosed, OnAdLeavingApplication;
    Event<FailedEventArgs> OnAdFailed;

    virtual ~Advert() = default;
    virtual void LoadAd() { Tell("load", {Listener()}); }
    bool IsLoaded() const;
    void ShowAd() { Tell("show"); }
    void Destroy() { Tell("destroy"); }

 protected:
    explicit Advert(std::string kind) : kind(std::move(kind)) {}
    void Tell(const std::string& action, NativeArguments arguments = {}) const;
    virtual NativeObject Listener();

 private:
    const std::string kind;   // as the SDK's methods name it
};

// A strip at one side of the screen.
class BannerAd : public Advert {
 public:
    explicit BannerAd(AdPosition position) : Advert("Banner"), position(position) {}
    using Advert::ShowAd;
    void LoadAd() override;
    void ShowAd(AdPosition elsewhere);
    void HideAd() { Tell("hide"); }

 private:
    const AdPosition position;
};

// Between two screens of the game.
class InterstitialAd : public Advert {
 public:
    Event<> OnAdClicked;
    InterstitialAd() : Advert("Interstitial") {}

 private:
    NativeObject Listener() override;
};

class FullScreenAd : public Advert {
 public:
    FullScreenAd() : Advert("FullScreen") {}
};

// A film that the player asks for, and is thanked for.
class RewardVideoAd : public Advert {
 public:
    Event<> OnAdStarted, OnAdCompleted;
    Event<Reward> OnAdRewarded;
    RewardVideoAd() : Advert("RewardVideo") {}

 private:
    NativeObject Listener() override;
};

}   // namespace Pelko
