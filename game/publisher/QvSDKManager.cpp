#include "game/publisher/QvSDKManager.h"

#include <utility>
#include <vector>

#include "engine/platform/Preferences.h"
#include "game/core/GeneralSettings.h"
#include "game/publisher/GiftCodes.h"
#include "game/publisher/PaidOrders.h"
#include "game/publisher/adverts/AdsController.h"
#include "game/publisher/sdkproxy/SdkProxy.h"
#include "game/publisher/sdkproxy/SdkProxyController.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIServicePopup.h"

// What the game waits for, until the answer is there. The SDK's own side keeps "payId" beside it.
static constexpr const char *kPayId = "payId", *kProductId = "_productId", *kOrderId = "payOrder";

static SdkProxyController& Sdk() { return SdkProxyController::Get(); }
static Preferences& Stored() { return World::Current().Part<Preferences>(); }

void QvSDKManager::Utils::Log(const std::string& message) { DebugLog("Vantor_QvSDKs—Channer:{}", message); }

// --- payments

static WorldValue<std::vector<PaidOrder>> paidOrders;   // written down, and not yet told

// At once with the answer: a moment later the phone may end the game. Should the SDK report a second payment for one
// order, that was paid for as well.
static void WriteDownPaid(int payId) {
    PaidOrder order{Stored().GetText(kOrderId), Sdk().GetPayPointById(payId).code};
    if (order.id.empty()) order.id = PaidOrders::NewId();
    if (order.productKey.empty()) order.productKey = Stored().GetText(kProductId);
    PaidOrders::Add(order);
    Stored().Delete(kOrderId);
    paidOrders->push_back(order);
}
static void ForgetOrder() { Stored().Delete(kOrderId); }

void QvSDKManager::InitSDK() {
    if (!Sdk().IsInitialized) {
        Pelko::SdkProxy& sdk = Pelko::SdkProxy::Instance();
        sdk.OnPaySuccess.Add(WriteDownPaid);
        sdk.OnPayFailure.Add([](const Pelko::FailedEventArgs&) { ForgetOrder(); });
        sdk.OnPayCanceled.Add(ForgetOrder);
        Sdk().Initialize();
        UIMainController::OnQuitWanted->Add(OnExit);
    }
    RestorePurchase();
}

static void TellPaid(Event<QvSDKManager::PurchaseResultEventArgs>& event) {
    for (const PaidOrder& order : std::exchange(paidOrders.Get(), {})) event.Raise({order.productKey, order.id});
}

bool QvSDKManager::IsShopReady() { return !Sdk().GetPayPoints().empty(); }

// Without a note on the disk nobody would know of the payment after a sudden end: then none begins.
void QvSDKManager::OnPurchase(const std::string& productId) {
    Stored().SetText(kOrderId, PaidOrders::NewId());
    if (!Stored().AreOnDisk()) {
        ForgetOrder();
        UIServicePopup::Tell("SaveProblem.DiskFull");
        return OnPurchaseFailed->Raise({"disk", ""});
    }
    Stored().SetText(kProductId, productId);
    auto onSuccess = [] {
        Utils::Log("购买商品成功");
        TellPaid(OnPurchaseSuccess);
    };
    auto onFailure = [](const Pelko::FailedEventArgs& args) {
        Utils::Log("购买商品失败:" + args.Message);
        OnPurchaseFailed->Raise({args.Message, ""});
    };
    auto onCanceled = [] {
        Utils::Log("购买商品失败: Canceled");
        OnPurchaseFailed->Raise({"cancel", ""});
    };
    Sdk().Pay(Sdk().GetPayPoint(productId).id, "", 0, onSuccess, onFailure, onCanceled);
}

void QvSDKManager::RestorePurchase() {
    if (!Stored().Has(kPayId) && !Stored().Has(kOrderId)) return;
    const std::string productId = Stored().GetText(kProductId);
    const int payId = Stored().Has(kPayId) ? Stored().GetInt(kPayId) : Sdk().GetPayPoint(productId).id;
    auto onSuccess = [productId] {   // whoever sells it looks into the list when he starts
        Utils::Log("检测漏单ID:" + productId);
        TellPaid(OnResumePurchase);
    };
    Sdk().CheckPay(payId, productId, onSuccess, {});
}

float QvSDKManager::GetPrice(const std::string& productId) { return Sdk().GetPayPoint(productId).localizedPrice; }
std::string QvSDKManager::GetCurrency(const std::string& productId) { return Sdk().GetPayPoint(productId).isoCurrencyCode; }

// --- codes that bring a present

bool QvSDKManager::IsExcode() { return Sdk().IsExcode(); }

void QvSDKManager::GetExcode() { GiftCodes::Ask(); }

// --- adverts

static bool IsAllInterstitialAd() { return Sdk().GetAppInfo("all_interstitial", "") == "true"; }
static void ShowWhereAllAre() {
    if (IsAllInterstitialAd()) AdsController::ShowInterstitial();
}

void QvSDKManager::ShowInterstitialAd() { ShowWhereAllAre(); }
void QvSDKManager::ShowInterstitialAd1() { ShowWhereAllAre(); }
void QvSDKManager::ShowInterstitialAd2() { ShowWhereAllAre(); }
void QvSDKManager::ShowInterstitialAd3() { ShowWhereAllAre(); }
void QvSDKManager::ShowInterstitialAd4() { ShowWhereAllAre(); }
void QvSDKManager::ShowInterstitialAd5() { AdsController::ShowInterstitial(); }
void QvSDKManager::ShowInterstitialAd6() { AdsController::ShowInterstitial(); }

void QvSDKManager::ShowRewardVideoAd() {
    AdsController::ShowRewardVideo([](int) { OnAdRewarded->Raise({"Success"}); });
}

// --- pages and notices

bool QvSDKManager::IsHelp() { return Sdk().IsHelp(); }
void QvSDKManager::ShowHelp() { Sdk().OpenHelp(); }
bool QvSDKManager::IsProtocol() { return Sdk().IsPrivacy() || Sdk().IsProtocol(); }
void QvSDKManager::ShowProtocol() { Sdk().OpenPrivacy(); }
void QvSDKManager::ShowTips(const std::string& message) { Sdk().ShowToast(message, 0); }
void QvSDKManager::MoreGame() { Sdk().OnMoreGames(); }
void QvSDKManager::OnExit() {
    Sdk().Exit([] { World::Current().Quit(); });
}
