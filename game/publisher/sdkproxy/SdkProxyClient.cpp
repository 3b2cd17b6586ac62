/*
 * Turns each call into one on the SDK's class over the native bridge. Questions with an immediate
 * answer go through AskSdk, which has a fallback for errors; orders go through TellSdk, which logs
 * them. Later answers reach a listener object made for that call, and its functions raise the
 * events of this class. A payment is also noted in the preferences from before the call until its
 * answer.
 */
#include "game/publisher/sdkproxy/SdkProxyClient.h"

#include <charconv>

#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"

using namespace Pelko;

static constexpr const char *kPayId = "payId", *kPayCode = "payCode", *kPayName = "payName";

static NativeObject PublisherSdk() { return World::Current().Part<NativeBridge>().Class(SdkProxyClient::SdkProxyClassName); }

// The class is looked up anew for each call. An error in the lookup, in the call or in the
// conversion ends in the same way, with the value of otherwise.
template <class T, class... Args>
static T AskSdk(T otherwise, std::string_view method, const Args&... arguments) {
    try {
        return PublisherSdk().Call(method, arguments...).template As<T>();
    } catch (const NativeError&) {
        return otherwise;
    }
}
// An error goes to the log and no further: the caller gets no sign of it, and no event is raised
// here. Pay needs a failure to be answered, so it does not use this.
template <class... Args>
static void TellSdk(std::string_view method, const Args&... arguments) {
    try {
        PublisherSdk().Call(method, arguments...);
    } catch (const NativeError& error) {
        Log::Info("The publisher's SDK: {}", error.what());
    }
}

// If the screen can't be had the result is a null object, and the callers here pass it on to the
// SDK as it is.
NativeObject SdkProxyClient::activity() {
    try {
        return World::Current().Part<NativeBridge>().Class("com.brambu.park.Player").Field("currentActivity").As<NativeObject>();
    } catch (const NativeError&) {
        return {};
    }
}

void SdkProxyClient::Init() { TellSdk("init", activity()); }

std::string SdkProxyClient::GetConfig() const { return AskSdk<std::string>("{}", "getConfig"); }
std::string SdkProxyClient::GetChannel() const { return AskSdk<std::string>("", "getChannel"); }
std::string SdkProxyClient::GetAppName() const { return AskSdk<std::string>("", "getAppName"); }
std::string SdkProxyClient::GetPackageName() const { return AskSdk<std::string>("", "getPackageName"); }
std::string SdkProxyClient::GetVersionName() const { return AskSdk<std::string>("", "getAppVersionName"); }

int SdkProxyClient::GetVersionCode() const {
    const std::string text = AskSdk<std::string>("", "getAppVersionCode");
    // from_chars leaves this 0 if the text doesn't begin with a number, as with the empty text of
    // a failed call. It stops at the first other character, so "12b" gives 12.
    int code = 0;
    std::from_chars(text.data(), text.data() + text.size(), code);
    return code;
}

std::string SdkProxyClient::GetAppInfo(const std::string& k, const std::string& defVal) const {
    // A failed call and an empty value look the same here, and both give defVal.
    const std::string answer = AskSdk<std::string>("", "getAppInfo", ".", k);
    return answer.empty() ? defVal : answer;
}

// --- payments

static void StopWaitingForPay() {
    auto& preferences = World::Current().Part<Preferences>();
    // The id stands for all three keys: Pay writes them together, and they are deleted together.
    if (!preferences.Has(kPayId)) return;
    for (const char* key : {kPayId, kPayCode, kPayName}) preferences.Delete(key);
}

NativeObject SdkProxyClient::OnPayListener(int payId) {
    NativeObject listener("com.pelko.sdkproxy.OnPayListener");
    // The note is deleted before the event is raised. A handler may start the next payment at
    // once, and deleting afterwards would wipe out the note of that new one.
    listener.On("onPaySuccess", [this, payId] { StopWaitingForPay(), OnPaySuccess(payId); });
    listener.On("onPayFailure", [this](int code, std::string msg) { StopWaitingForPay(), OnPayFailure({code, msg}); });
    listener.On("onPayCanceled", [this] { StopWaitingForPay(), OnPayCanceled(); });
    return listener;
}

void SdkProxyClient::Pay(int payId, const std::string& payCode, const std::string& payName, int payPrice) {
    auto& preferences = World::Current().Part<Preferences>();
    // Noted before the call, so that an answer coming while it runs finds the keys and deletes
    // them. Written afterwards, they would mark an answered payment as still open.
    preferences.SetInt(kPayId, payId);
    preferences.SetText(kPayCode, payCode);
    preferences.SetText(kPayName, payName);
    NativeObject listener = OnPayListener(payId);
    try {
        PublisherSdk().Call("pay", activity(), std::to_string(payId), payCode, payName, payPrice, listener);
    } catch (const NativeError& error) {
        // The failure goes through the listener like one from the SDK, so it also deletes the note
        // and raises OnPayFailure, here with code 0.
        listener.Call("onPayFailure", 0, error.what());
    }
}

// Without an answer it is asked again at the next start.
void SdkProxyClient::CheckPay(int payId, const std::string& payCode) {
    // The listener is the same as for a payment, so an answer deletes the note and raises the
    // payment events.
    TellSdk("check_pay", activity(), std::to_string(payId), payCode, OnPayListener(payId));
}

static PayPoint ReadPayPoint(const NativeObject& point) {
    // A null object, which is also the fallback of GetPayPoint, becomes an empty pay point with id
    // 0.
    if (!point) return {};
    auto text = [&point](const char* getter) { return point.Call(getter).As<std::string>(); };
    return {.id = point.Call("getId").As<int>(),
            .code = text("getCode"),
            .name = text("getName"),
            .price = point.Call("getPrice").As<int>(),
            .desc = text("getDesc"),
            .isoCurrencyCode = text("getIsoCurrencyCode"),
            .localizedPrice = point.Call("getLocalizedPrice").As<float>(),
            .localizedPriceString = text("getLocalizedPriceString"),
            .localizedName = text("getLocalizedName"),
            .localizedDesc = text("getLocalizedDesc")};
}

PayPoint SdkProxyClient::GetPayPoint(int payId) const { return ReadPayPoint(AskSdk<NativeObject>({}, "getPayPoint", std::to_string(payId))); }

// Keeps the SDK's order and number: a null entry becomes an empty pay point and is not left out. A
// failed call gives an empty list.
std::vector<PayPoint> SdkProxyClient::GetPayPoints() const {
    std::vector<PayPoint> all;
    for (const NativeObject& point : AskSdk<std::vector<NativeObject>>({}, "getPayPoints")) all.push_back(ReadPayPoint(point));
    return all;
}

// --- questions to the player

void SdkProxyClient::Exit() {
    NativeObject listener("com.pelko.sdkproxy.OnExitListener");
    listener.On("onExitConfirm", [this] { OnExitConfirm(); });
    listener.On("onExitCancel", [this] { OnExitCancel(); });
    TellSdk("onExit", activity(), listener);
}

NativeObject SdkProxyClient::OnExcodeListener() {
    NativeObject listener("com.pelko.sdkproxy.OnExcodeListener");
    // The whole JSON object travels as text in the reward's Type, with an Amount of 0; a null
    // object becomes an empty text. The controller parses it.
    listener.On("onSuccess", [this](NativeObject json) { OnExcodeSuccess({json ? json.Call("toString").As<std::string>() : "", 0}); });
    listener.On("onFailure", [this](std::string msg) { OnExcodeFailure({0, msg}); });
    listener.On("onCanceled", [this] { OnExcodeCanceled(); });
    return listener;
}
void SdkProxyClient::ExCode() { TellSdk("excode", activity(), OnExcodeListener()); }
void SdkProxyClient::ExCode(const std::string& code) { TellSdk("excode", activity(), code, OnExcodeListener()); }

// --- pages and notices

void SdkProxyClient::OpenTerms() { TellSdk("openTerms", activity()); }
void SdkProxyClient::OpenPrivacy() { TellSdk("openPrivacy", activity()); }
void SdkProxyClient::OnMoreGames() { TellSdk("onMoreGame", activity()); }
void SdkProxyClient::LogEvent(const std::string& name, const std::string& data) { TellSdk("logEvent", name, data); }
void SdkProxyClient::ShowToast(const std::string& msg, int duration) { TellSdk("showToast", activity(), msg, duration); }
// The SDK gets the position as its number in the enum: NONE is -1, Top 0, Bottom 1 and Center 6.
// Reordering AdPosition would therefore move the advert.
void SdkProxyClient::ShowFloatAd(AdPosition position) { TellSdk("showFloatAd", activity(), static_cast<int>(position)); }
void SdkProxyClient::HideFloatAd() { TellSdk("hideFloatAd", activity()); }
bool SdkProxyClient::IsStartFromGameCenter() const { return AskSdk(false, "isStartFromGameCenter"); }
void SdkProxyClient::StartFromGameCenter() { TellSdk("startFromGameCenter", activity()); }
