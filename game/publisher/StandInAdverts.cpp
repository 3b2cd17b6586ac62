#include "engine/base/Describe.h"
#include "engine/platform/NativeBridge.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/UISlider.h"
#include "game/core/DateTimeUtils.h"
#include "game/publisher/StandInSdk.h"
#include "game/ui/windows/IUIDisableAutoClose.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

// Where a phone shows a film, this window says that there is none, and what would happen at its end.
class UIStandInFilm : public UIPopupWindow, public IUIDisableAutoClose {
 public:
    Ref<UISlider> bar;
    float duration = 5;

    void OpenWindow() override {
        UIPopupWindow::OpenWindow();
        Run(Play());
    }

 private:
    Routine Play() {
        for (float seconds = 0; seconds < duration; seconds += World::Current().clock.unscaledFrameSeconds) {
            bar->SetNormalized(seconds / duration);
            co_await NextFrame();
        }
        ClosePopupAccepted();
    }
};
DESCRIBE(UIStandInFilm) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIStandInFilm::bar, &UIStandInFilm::duration>();
}

static constexpr const char* kWatched = "StandInSdk.film";   // the day of the last one
static WorldValue<NativeObject> filmListener;

static int Today() { return static_cast<int>(DateTimeUtils::LocalNow().ToSeconds() / DateTimeUtils::SECONDS_IN_DAY); }
static bool IsFilmReady() { return filmListener.Get() && World::Current().Part<Preferences>().GetInt(kWatched) != Today(); }

static void ShowFilm() {
    auto* film = FindWindow<UIStandInFilm>("StandInFilm");
    if (!film || !IsFilmReady()) {
        filmListener->Call("onAdFailed", "there is no film");
        return;
    }
    filmListener->Call("onAdOpened");
    filmListener->Call("onAdStarted");
    auto end = [](const PopupCallbackParameters& parameters) {
        if (parameters.CallbackType == PopupCallbackType::Accepted) {
            World::Current().Part<Preferences>().SetInt(kWatched, Today());
            filmListener->Call("onAdRewarded", "film", 1.f);
            filmListener->Call("onAdCompleted");
        }
        filmListener->Call("onAdClosed");
    };
    film->OpenPopup(end, false);
}

// Nothing is ever pushed between two screens, so of the other kinds there is none.
void StandInSdk::DefineAdverts(NativeObject& sdk) {
    sdk.On("loadRewardVideoAd", [](NativeObject, NativeObject listener) {
           filmListener = listener;
           listener.Call("onAdLoaded");
       })
        .On("isRewardVideoAdLoaded", [](NativeObject) { return IsFilmReady(); })
        .On("showRewardVideoAd", [](NativeObject) { ShowFilm(); })
        .On("loadBannerAd", [](NativeObject, NativeObject, NativeObject) {});
    for (const char* none : {"loadInterstitialAd", "loadFullScreenAd"}) sdk.On(none, [](NativeObject, NativeObject) {});
    for (const char* none : {"isBannerAdLoaded", "isInterstitialAdLoaded", "isFullScreenAdLoaded"}) sdk.On(none, [](NativeObject) { return false; });
}
