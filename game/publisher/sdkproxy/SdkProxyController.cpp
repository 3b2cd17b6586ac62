/*
 * Stands between the game and SdkProxy and turns its events into callbacks. A question stores its
 * callbacks in members and then calls the SDK; the handlers, which Initialize adds to the events,
 * take the matching callback out and call it once. There is one place for each kind of answer, so
 * a new question of the same kind replaces what the last one left. Apart from that it passes on
 * settings and pay points, and notes when the game was last paused.
 */
#include "game/publisher/sdkproxy/SdkProxyController.h"

#include <charconv>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "game/content/texts/Language.h"
#include "game/publisher/sdkproxy/SdkProxy.h"

using Pelko::FailedEventArgs;
using Pelko::PayPoint;
using Pelko::SdkProxy;

static constexpr const char* kLastTime = "__last_time__";
static constexpr float kAnswerDelay = 0.1f;   // the phone's own window has gone by then

DESCRIBE(SdkProxyController) { type.Base<Component>(); }

SdkProxyController& SdkProxyController::Get() {
    // Adding the component has to run WhenCreated at once, since that sets the Instance read in
    // the next line.
    if (!Instance.Get()) NewObject("SdkProxyController")->Add<SdkProxyController>();
    return *Instance.Get();
}

void SdkProxyController::WhenCreated() {
    World::Current().scenes.KeepAcrossLoads(object);
    // The first controller stays, be it from a scene or made by Get; a later one removes itself
    // and leaves Instance alone.
    if (Instance.Get()) return DestroyNow(object);
    Instance = this;
    // The function holds no pointer to this object but looks at Instance in each call, so once the
    // controller is gone it answers with an empty text.
    Language::AskPublisher = [] { return Instance.Get() ? Instance->Lang() : std::string(); };
}

void SdkProxyController::WhenStarted() {
    Run(CloseSplash());
    Initialize();
    // From here on a pause may write the time; see WhenPaused.
    IsStart = true;
}

Routine SdkProxyController::CloseSplash() {
    co_await RealSeconds(kAnswerDelay);
    CallAndroid("HideSplash");
}

void SdkProxyController::Initialize() {
    // A second call must not add the handlers again, or each answer would be handled twice.
    if (std::exchange(IsInitialized, true)) return;
    SdkProxy& sdk = SdkProxy::Instance();
    sdk.OnPaySuccess.Add(this, &SdkProxyController::HandlePaySuccess);
    sdk.OnPayFailure.Add(this, &SdkProxyController::HandlePayFailed);
    sdk.OnPayCanceled.Add(this, &SdkProxyController::HandlePayCanceled);
    sdk.OnExcodeSuccess.Add(this, &SdkProxyController::HandleExcodeSuccess);
    sdk.OnExcodeFailure.Add(this, &SdkProxyController::HandleExcodeFailure);
    sdk.OnExcodeCanceled.Add(this, &SdkProxyController::HandleExcodeCanceled);
    sdk.OnExitConfirm.Add(this, &SdkProxyController::HandleExitConfirm);
    sdk.OnExitCancel.Add(this, &SdkProxyController::HandleExitCancel);
}

// --- answers

// The place is free before the call: it may hold the next question's callback when this returns.
template <class Callback, class... Args>
static void CallOnce(Callback& callback, const Args&... arguments) {
    // An answer for which no callback was given is dropped here without a sign.
    if (Callback once = std::exchange(callback, nullptr)) once(arguments...);
}
// The action is taken by value, because the routine goes on after the handler that started it has
// returned.
static Routine AfterAnswer(std::function<void()> action) {
    co_await RealSeconds(kAnswerDelay);
    action();
}

void SdkProxyController::HandlePaySuccess() {
    Log::Info("HandlePaySuccess");
    Run(AfterAnswer([this] { CallOnce(_OnPaySuccess); }));
}
void SdkProxyController::HandlePayFailed(FailedEventArgs args) {
    Log::Info("HandlePayFailed {}", args.Message);
    Run(AfterAnswer([this, args] { CallOnce(_OnPayFailure, args); }));
}
// Unlike success and failure, this is passed on without the delay. The success and failure
// callbacks stay in their places until the next payment or check replaces them.
void SdkProxyController::HandlePayCanceled() {
    Log::Info("HandlePayCanceled");
    CallOnce(_OnPayCanceled);
}

void SdkProxyController::HandleExcodeSuccess(Pelko::Reward args) {
    Log::Info("HandleExcodeSuccess");
    const Json answer = Json::Parse(args.Type);
    // Whatever doesn't parse to an object counts as a failure with code 0, and the raw text
    // becomes its message. Otherwise only the "award" member is handed on.
    if (!answer.IsObject()) {
        Log::Warning("The publisher answered a code with something else than JSON");
        return HandleExcodeFailure({0, args.Type});
    }
    Run(AfterAnswer([this, award = answer["award"]] { CallOnce(_OnExcodeSuccess, award); }));
}
void SdkProxyController::HandleExcodeFailure(FailedEventArgs args) {
    Run(AfterAnswer([this, args] { CallOnce(_OnExcodeFailure, args); }));
}
void SdkProxyController::HandleExcodeCanceled() { CallOnce(_OnExcodeCanceled); }

void SdkProxyController::HandleExitConfirm() {
    Log::Info("HandleExitConfirm");
    Run(AfterAnswer([this] {
        // If Exit was given no callback for this, the confirmed answer ends the game itself.
        if (_OnExitConfirm) CallOnce(_OnExitConfirm);
        else World::Current().Quit();
    }));
}
void SdkProxyController::HandleExitCancel() {
    Log::Info("HandleExitCancel");
    CallOnce(_OnExitCancel);
}

// --- questions

void SdkProxyController::Pay(int payId, const std::string& payCode, const std::string& payName, int payPrice, Done OnPaySuccess,
                             Failed OnPayFailure, Done OnPayCanceled) {
    // The callbacks must be in place before the SDK is called, as a call that fails is answered
    // right away by the client's Pay.
    _OnPaySuccess = std::move(OnPaySuccess);
    _OnPayFailure = std::move(OnPayFailure);
    _OnPayCanceled = std::move(OnPayCanceled);
    SdkProxy::Instance().Pay(payId, payCode, payName, payPrice);
}
void SdkProxyController::Pay(int payId, const std::string& payName, int payPrice, Done OnPaySuccess, Failed OnPayFailure, Done OnPayCanceled) {
    Pay(payId, "", payName, payPrice, std::move(OnPaySuccess), std::move(OnPayFailure), std::move(OnPayCanceled));
}

void SdkProxyController::CheckPay(int payId, const std::string& payCode, Done OnPaySuccess, Failed OnPayFailure) {
    _OnPaySuccess = std::move(OnPaySuccess);
    _OnPayFailure = std::move(OnPayFailure);
    SdkProxy::Instance().CheckPay(payId, payCode);
}
void SdkProxyController::CheckPay(int payId, Done OnPaySuccess, Failed OnPayFailure) {
    CheckPay(payId, "", std::move(OnPaySuccess), std::move(OnPayFailure));
}

void SdkProxyController::Excode(const std::string& code, Awarded OnExcodeSuccess, Failed OnExcodeFailure, Done OnExcodeCanceled) {
    _OnExcodeSuccess = std::move(OnExcodeSuccess);
    _OnExcodeFailure = std::move(OnExcodeFailure);
    _OnExcodeCanceled = std::move(OnExcodeCanceled);
    // Without a code the SDK is left to ask the player for one; otherwise the given code goes
    // straight to it.
    if (code.empty()) SdkProxy::Instance().ExCode();
    else SdkProxy::Instance().ExCode(code);
}

void SdkProxyController::Exit(Done OnExitConfirm, Done OnExitCancel) {
    _OnExitConfirm = std::move(OnExitConfirm);
    _OnExitCancel = std::move(OnExitCancel);
    SdkProxy::Instance().Exit();
}

// --- what is sold

Json SdkProxyController::GetPayPoint(int payId) const { return Json::Parse(SdkProxy::Instance().GetPayPoint(payId).ToJsonString()); }
std::vector<PayPoint> SdkProxyController::GetPayPoints() const { return SdkProxy::Instance().GetPayPoints(); }
// Goes from the id to the product's code and from there to the first pay point with that code. If
// 3 and 8 share a code and 3 comes first, asking for 8 gives the one with id 3.
PayPoint SdkProxyController::GetPayPointById(int payId) const { return GetPayPoint(GetPayPoint(payId)["code"].AsText()); }
PayPoint SdkProxyController::GetPayPoint(const std::string& productId) const { return SdkProxy::Instance().FindPayPoint(productId); }

std::string SdkProxyController::FormatPrice(int payId) const {
    const int price = SdkProxy::Instance().GetPayPoint(payId).price;
    Log::Info("FormatPrice payId={}, price={}", payId, price);
    // The price is in cents and the division drops the rest: 600 and 650 both give "6元". An
    // unknown pay point has price 0 and gives "0元".
    return std::to_string(price / 100) + "元";
}

// --- what the publisher has set

std::string SdkProxyController::GetConfig() const { return SdkProxy::Instance().GetConfig(); }
std::string SdkProxyController::GetAppInfo(const std::string& k, const std::string& defVal) const { return SdkProxy::Instance().GetAppInfo(k, defVal); }
std::string SdkProxyController::GetChannel() const { return SdkProxy::Instance().GetChannel(); }
std::string SdkProxyController::GetAppName() const { return SdkProxy::Instance().GetAppName(); }
std::string SdkProxyController::GetPackageName() const { return SdkProxy::Instance().GetPackageName(); }
std::string SdkProxyController::GetVersionName() const { return SdkProxy::Instance().GetVersionName(); }
int SdkProxyController::GetVersionCode() const { return SdkProxy::Instance().GetVersionCode(); }
bool SdkProxyController::IsStartFromGameCenter() const { return SdkProxy::Instance().IsStartFromGameCenter(); }
void SdkProxyController::StartFromGameCenter() { SdkProxy::Instance().StartFromGameCenter(); }

bool SdkProxyController::IsTranssion() const {
    const std::string channel = GetChannel();
    return channel == "cy" || channel == "cy1";
}
// The list is not that of the check above: "cy1" is missing here and "cyGP" is added. An empty
// channel, as after a failed call, counts as one with the banner.
bool SdkProxyController::IsInGameBannerAd() const {
    const std::string channel = GetChannel();
    return channel != "google" && channel != "cy" && channel != "cyGP" && channel != "apple";
}

// --- pages and notices

void SdkProxyController::CallAndroid(const char* method) const {
    // The method belongs to the game's own screen, not to the SDK's class, so on other platforms
    // there is nothing to call. An error on Android is only logged.
    if (World::Current().Part<Device>().platform != Device::Platform::Android) return;
    try {
        SdkProxy::activity().Call(method);
    } catch (const NativeError& error) {
        Log::Info("{}: {}", method, error.what());
    }
}

void SdkProxyController::OnMoreGames() { SdkProxy::Instance().OnMoreGames(); }
void SdkProxyController::ShowToast(const std::string& msg, int duration) { SdkProxy::Instance().ShowToast(msg, duration); }
void SdkProxyController::SetFloatAdPosition(Pelko::AdPosition position) { SdkProxy::Instance().SetFloatAdPosition(position); }
void SdkProxyController::LogEvent(const std::string& name, const std::string& data) { SdkProxy::Instance().LogEvent(name, data); }
// Each value becomes a text member of one JSON object, and an empty map gives an empty object.
void SdkProxyController::LogEvent(const std::string& name, const std::map<std::string, std::string>& data) {
    Json json = Json::Object();
    for (const auto& [key, value] : data) json.Set(key, value);
    LogEvent(name, json.Write());
}

// --- when the player was last here

static int64_t FileTimeNow() {
    // The result counts steps of 100 nanoseconds from the year 1601, as Windows file times do. One
    // millisecond is 10000 steps, so the start of 1970 comes out as 116444736000000000.
    constexpr int64_t kMillisecondsFrom1601To1970 = 11'644'473'600'000;
    return (World::Current().clock.utcMilliseconds() + kMillisecondsFrom1601To1970) * 10'000;
}

void SdkProxyController::WhenPaused(bool paused) {
    // A pause before WhenStarted writes nothing, so the time of the last visit is still there to
    // be read.
    if (paused && IsStart) SetLastTime();
}
// Stored as text, because the number is far beyond 32 bits; GetLastTime reads it back.
void SdkProxyController::SetLastTime() { World::Current().Part<Preferences>().SetText(kLastTime, std::to_string(FileTimeNow())); }
void SdkProxyController::RemoveLastTime() { World::Current().Part<Preferences>().Delete(kLastTime); }

int64_t SdkProxyController::GetLastTime() const {
    const std::string text = World::Current().Part<Preferences>().GetText(kLastTime);
    // from_chars changes this only if it finds a number that fits. With nothing stored, the last
    // time is therefore now, and the time away comes out as about 0 rather than centuries.
    int64_t time = FileTimeNow();
    std::from_chars(text.data(), text.data() + text.size(), time);
    return time;
}
// In seconds, at ten million steps each: a difference of 36000000000 is 3600, one hour. It is
// negative if the phone's clock was set back in between.
double SdkProxyController::GetOfflineTimeSpan() const { return static_cast<double>(FileTimeNow() - GetLastTime()) / 1e7; }
