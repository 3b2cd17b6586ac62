#include "game/publisher/StandInSdk.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/TextAsset.h"
#include "engine/base/Describe.h"
#include "engine/base/Json.h"
#include "engine/platform/NativeBridge.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/InvokeHelper.h"
#include "game/economy/products/StorePrice.h"
#include "game/ui/windows/IUIDisableAutoClose.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

// The question. Nothing else can be touched until it is answered, so that no second payment begins meanwhile.
class UIPayQuestion : public UIPopupWindow, public IUIDisableAutoClose {
 public:
    Ref<UIText> price;
};
DESCRIBE(UIPayQuestion) {
    type.Base<UIPopupWindow>();
    type.Field("price", &UIPayQuestion::price);
}

// A line that fades away by itself.
class UIToast : public Component {
 public:
    Ref<UIText> text;
    void WhenStarted() override { Destroy(object, 3); }
};
DESCRIBE(UIToast) {
    type.Base<Component>();
    type.Field("text", &UIToast::text);
}

namespace {

constexpr const char* kPaid = "StandInSdk.paid";   // the pay id of the last payment that went through

struct PayPoint {
    std::string code, currency;
    int cents = 0;
    float Price() const { return static_cast<float>(cents) / 100; }
};

const std::vector<PayPoint>& PayPoints() {
    static WorldValue<std::vector<PayPoint>> all;
    if (!all->empty()) return all;
    TextAsset* file = ResourceManager::GetResource<TextAsset>("PayPoints");
    const Json json = Json::Parse(file ? file->text : "");
    for (const Json& price : json["cents"]) all->push_back({price.name, json["currency"].AsText(), price.AsInt()});
    return all;
}

NativeObject Describe(const PayPoint& point, int id) {
    NativeObject described("com.pelko.sdkproxy.PayPoint");
    described.On("getId", [id] { return id; });
    described.On("getCode", [code = point.code] { return code; });
    described.On("getPrice", [cents = point.cents] { return cents; });
    described.On("getLocalizedPrice", [price = point.Price()] { return price; });
    described.On("getIsoCurrencyCode", [currency = point.currency] { return currency; });
    return described;
}

std::vector<NativeObject> DescribeAll() {
    std::vector<NativeObject> all;
    for (const PayPoint& point : PayPoints()) all.push_back(Describe(point, static_cast<int>(all.size()) + 1));
    return all;
}

Routine AMoment() { co_await RealSeconds(0.1f); }   // an answer never comes within the question

void Pay(const std::string& payId, const NativeObject& listener) {
    World::Current().Part<Preferences>().Delete(kPaid);
    const size_t index = static_cast<size_t>(std::max(std::atoi(payId.c_str()), 0));
    auto* question = FindWindow<UIPayQuestion>("PayQuestion");
    if (index == 0 || index > PayPoints().size() || !question) {
        listener.Call("onPayFailure", 1, "nothing is sold at this pay point");
        return;
    }
    const PayPoint& point = PayPoints()[index - 1];
    question->price->text = StorePrice(point.Price(), point.currency);
    auto answer = [payId, listener](const PopupCallbackParameters& parameters) {
        const bool isPaid = parameters.CallbackType == PopupCallbackType::Accepted;
        if (isPaid) World::Current().Part<Preferences>().SetText(kPaid, payId);
        InvokeHelper::Invoke([listener, isPaid] { listener.Call(isPaid ? "onPaySuccess" : "onPayCanceled"); }, AMoment());
    };
    question->OpenPopup(answer, false);
}

void CheckPay(const std::string& payId, const NativeObject& listener) {
    const bool isPaid = World::Current().Part<Preferences>().GetText(kPaid) == payId;
    if (isPaid) listener.Call("onPaySuccess");
    else listener.Call("onPayFailure", 1, "not paid");
}

void ShowToast(const std::string& message) {
    UIMainController* windows = UIMainController::Instance();
    auto* original = World::Current().Part<Assets>().Get<SceneObject>("ui_main/windows/Toast");
    if (windows && original) Clone(original, windows->object)->Get<UIToast>()->text->text = message;
}

}   // namespace

void StandInSdk::Define(World& world) {
    world.Part<NativeBridge>()
        .Define("com.pelko.sdkproxy.SdkProxy")
        .On("getPayPoints", DescribeAll)
        .On("pay", [](NativeObject, std::string payId, std::string, std::string, int, NativeObject listener) { Pay(payId, listener); })
        .On("check_pay", [](NativeObject, std::string payId, std::string, NativeObject listener) { CheckPay(payId, listener); })
        .On("showToast", [](NativeObject, std::string message, int) { ShowToast(message); });
}
