#include "game/publisher/QvSDKManager.h"

#include <memory>
#include <utility>

#include "engine/platform/NativeBridge.h"
#include "engine/platform/Preferences.h"
#include "game/core/GeneralSettings.h"
#include "game/publisher/PaidOrders.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

// What the game waits for, until the answer is there.
static constexpr const char* kPayId = "payId";
static constexpr const char* kProductId = "_productId";
static constexpr const char* kOrderId = "payOrder";

static Preferences& Notes() { return World::Current().Part<Preferences>(); }
static NativeObject Sdk() { return World::Current().Part<NativeBridge>().Class("com.pelko.sdkproxy.SdkProxy"); }
static constexpr std::nullptr_t kActivity = nullptr;   // a phone would want its screen; the stand-in does not

static NativeObject FindPayPoint(const std::string& productId) {
    try {
        for (const NativeObject& point : Sdk().Call("getPayPoints").As<std::vector<NativeObject>>())
            if (point.Call("getCode").As<std::string>() == productId) return point;
    } catch (const NativeError&) {   // there is no SDK on this device
    }
    return {};
}

static void StopWaiting() {
    for (const char* key : {kPayId, kOrderId}) Notes().Delete(key);
}

// The first success belongs to the order that was opened. Should the SDK report another one, that was paid for as well.
static PaidOrder TakePaidOrder(const std::string& productId) {
    PaidOrder order{Notes().GetText(kOrderId), productId};
    if (order.id.empty()) order.id = PaidOrders::NewId();
    PaidOrders::Add(order);
    StopWaiting();
    return order;
}

static void FailPurchase(const std::string& reason) {
    StopWaiting();
    QvSDKManager::Utils::Log("购买商品失败:" + reason);
    QvSDKManager::OnPurchaseFailed->Raise({reason, ""});
}

void QvSDKManager::OnPurchase(const std::string& productId) {
    NativeObject point = FindPayPoint(productId);
    const int payId = point ? point.Call("getId").As<int>() : 0;
    Notes().SetText(kProductId, productId);
    Notes().SetText(kOrderId, PaidOrders::NewId());
    Notes().SetInt(kPayId, payId);

    NativeObject listener("com.pelko.sdkproxy.OnPayListener");
    listener.On("onPaySuccess", [productId] {
        const PaidOrder order = TakePaidOrder(productId);
        Utils::Log("购买商品成功");
        OnPurchaseSuccess->Raise({productId, order.id});
    });
    listener.On("onPayFailure", [](int, std::string message) { FailPurchase(message); });
    listener.On("onPayCanceled", [] { FailPurchase("cancel"); });
    try {
        Sdk().Call("pay", kActivity, std::to_string(payId), "", "", 0, listener);
    } catch (const NativeError& error) {
        FailPurchase(error.what());
    }
}

void QvSDKManager::RestorePurchase() {
    if (!Notes().Has(kPayId)) return;
    const std::string productId = Notes().GetText(kProductId);
    NativeObject listener("com.pelko.sdkproxy.OnPayListener");
    listener.On("onPaySuccess", [productId] {
        TakePaidOrder(productId);   // whoever sells it looks there when he starts
        Utils::Log("检测漏单ID:" + productId);
    });
    listener.On("onPayFailure", [](int, std::string) { StopWaiting(); });
    listener.On("onPayCanceled", [] { StopWaiting(); });
    try {
        Sdk().Call("check_pay", kActivity, std::to_string(Notes().GetInt(kPayId)), productId, listener);
    } catch (const NativeError&) {   // it is asked again at the next start
    }
}

float QvSDKManager::GetPrice(const std::string& productId) {
    NativeObject point = FindPayPoint(productId);
    return point ? point.Call("getLocalizedPrice").As<float>() : 0;
}
std::string QvSDKManager::GetCurrency(const std::string& productId) {
    NativeObject point = FindPayPoint(productId);
    return point ? point.Call("getIsoCurrencyCode").As<std::string>() : "";
}

void QvSDKManager::ShowTips(const std::string& message) {
    try {
        Sdk().Call("showToast", kActivity, message, 0);
    } catch (const NativeError&) {
    }
}

void QvSDKManager::Utils::Log(const std::string& message) { DebugLog("Vantor_QvSDKs—Channer:{}", message); }

void QvSDKManager::OnExit() {
    auto* question = FindWindow<UIPopupWindow>(UIConstants::POPUP_QUIT_GAME);
    if (question) question->OpenPopup();
}
