#include "game/publisher/adverts/AdsController.h"

#include "engine/base/Log.h"
#include "game/core/InvokeHelper.h"
#include "game/publisher/SdkProxyController.h"

bool AdsController::IsRewardVideoLoaded() {
    const SdkProxyController* sdk = SdkProxyController::Instance.Get();
    return sdk && sdk->GetAppInfo("demoAd", "") == "y";
}

static Routine WatchDemo() { co_await RealSeconds(0.1f); }

void AdsController::ShowRewardVideo(onReward reward) {
    if (!IsRewardVideoLoaded()) return Log::Info("Reward video ad is not ready yet");
    InvokeHelper::Invoke([reward = std::move(reward)] { reward(0); }, WatchDemo());
}
