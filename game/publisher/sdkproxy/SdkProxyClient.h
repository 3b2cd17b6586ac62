#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/platform/NativeBridge.h"
#include "game/publisher/sdkproxy/PayPoint.h"
#include "game/publisher/sdkproxy/SdkAnswers.h"

namespace Pelko {

// The phone's side of the publisher's SDK: a call for each thing it can do, an event for each of its answers. A device
// without the SDK, or an error in it, answers with nothing: an empty text, no pay point, a failed payment.
class SdkProxyClient {
 public:
    static constexpr const char* SdkProxyClassName = "com.pelko.sdkproxy.SdkProxy";
    static NativeObject activity();              // the game's own screen on the phone; null on a computer

    // Answers come on the main thread, once for each question.
    Event<int> OnPaySuccess;                     // at which pay point
    Event<FailedEventArgs> OnPayFailure;
    Event<> OnPayCanceled;
    Event<Reward> OnExcodeSuccess;               // the reward's type is JSON text
    Event<FailedEventArgs> OnExcodeFailure;
    Event<> OnExcodeCanceled, OnExitConfirm, OnExitCancel;

    void Init();   // spare
    std::string GetConfig() const;               // JSON
    std::string GetAppInfo(const std::string& k, const std::string& defVal) const;
    std::string GetChannel() const;
    std::string GetAppName() const;
    std::string GetPackageName() const;
    std::string GetVersionName() const;
    int GetVersionCode() const;

    // The preferences "payId", "payCode" and "payName" remember a payment until it is answered.
    void Pay(int payId, const std::string& payCode, const std::string& payName, int payPrice);
    void CheckPay(int payId, const std::string& payCode);   // whether it went through; answered like a payment
    PayPoint GetPayPoint(int payId) const;
    std::vector<PayPoint> GetPayPoints() const;
    PayPoint FindPayPoint(const std::string& code) const;   // the first of this product; the shop asks for each of them

    void Exit();                                 // asks whether to end the game
    void ExCode();                               // asks for a code that brings a present
    void ExCode(const std::string& code);

    void OpenTerms();   // spare
    void OpenPrivacy();
    void OnMoreGames();
    void LogEvent(const std::string& name, const std::string& data);
    void ShowToast(const std::string& msg, int duration);
    void ShowFloatAd(AdPosition position);
    void SetFloatAdPosition(AdPosition position) { ShowFloatAd(position); }
    void HideFloatAd();
    bool IsStartFromGameCenter() const;
    void StartFromGameCenter();

 private:
    NativeObject OnPayListener(int payId);
    NativeObject OnExcodeListener();
};

}   // namespace Pelko
