#pragma once

#include <functional>
#include <memory>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/World.h"
#include "game/publisher/adverts/Adverts.h"

// Where the game asks for adverts. They are loaded once, at the start. Before the first scene is there, none can be shown.
class AdsController : public Component {
 public:
    static inline WorldValue<Ref<AdsController>> Instance;

    using onReward = std::function<void(int)>;
    using onFail = std::function<void(const Pelko::FailedEventArgs&)>;
    using Action = std::function<void()>;

    // --- films that are watched for a reward
    static bool IsRewardVideoLoaded();
    static bool IsShowingFilm() { return Instance.Get() && Instance.Get()->isFilmOpen; }
    static void ShowRewardVideo(onReward reward, onFail fail = {});

    // --- between two screens. Without an advert `onClose` is called at once.
    static void ShowInterstitial(Action onClose = {}, Action onClick = {});
    void ShowFullScreen(Action onClose = {});   // spare
    bool IsInterstitialLoaded() const { return interstitial && interstitial->IsLoaded(); }
    bool IsFullScreenLoaded() const { return fullscreen && fullscreen->IsLoaded(); }

    // --- beside the game
    void ShowBanner();   // spare
    void ShowBanner(Pelko::AdPosition position);   // spare
    void HideBanner();
    bool IsBannerLoaded() const { return banner && banner->IsLoaded(); }   // spare
    void ShowFloatAd(Pelko::AdPosition position);
    void HideFloatAd();

    void RemoveAds();   // spare: for good; films that are asked for stay
    bool IsAdRemoved() const { return isAdsPurchased; }   // spare

    Event<> OnInterstitialAdOpened, OnInterstitialAdClosed, OnInterstitialAdClicked;
    Event<> OnFullScreenAdOpened, OnFullScreenAdClosed, OnRewardVideoAdOpened, OnRewardVideoAdClosed;

    void WhenCreated() override;
    void WhenStarted() override;

 private:
    void RequestBanner();
    void RequestInterstitial();
    void RequestFullScreen();
    void InitRewardedVideo();
    void Thank();
    Routine WatchDemo();
    Routine RewardVideoRewarded();
    Routine RewardVideoClosed();

    std::unique_ptr<Pelko::BannerAd> banner;
    std::unique_ptr<Pelko::InterstitialAd> interstitial;
    std::unique_ptr<Pelko::FullScreenAd> fullscreen;
    std::unique_ptr<Pelko::RewardVideoAd> rewardVideo;
    bool isAdsPurchased = false, isFilmOpen = false;

    onReward _cbReward;                                        // of the film shown last; a late answer still finds it
    bool _isThanked = false;                                   // for that film
    onFail _cbFail;
    Action _OnInterstitialAdClosed, _OnInterstitialAdClicked, _OnFullScreenAdClosed;
};
