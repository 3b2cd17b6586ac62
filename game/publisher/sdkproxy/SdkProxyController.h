#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/scene/Component.h"
#include "engine/scene/World.h"
#include "game/publisher/sdkproxy/PayPoint.h"
#include "game/publisher/sdkproxy/SdkAnswers.h"

// The game's side of the publisher's SDK. Of each kind of question one is under way; its answer calls back once, in a later
// frame. Only what the player cancels is told at once.
class SdkProxyController : public Component {
 public:
    static inline WorldValue<Ref<SdkProxyController>> Instance;
    static SdkProxyController& Get();   // made where the first scene has none

    using Done = std::function<void()>;
    using Failed = std::function<void(const Pelko::FailedEventArgs&)>;
    using Awarded = std::function<void(const Json& award)>;

    void Initialize();                  // listens to the SDK from now on
    bool IsInitialized = false, IsStart = false;

    // --- questions. Without a code the SDK asks the player for one; without OnExitConfirm the game ends.
    void Pay(int payId, const std::string& payCode, const std::string& payName, int payPrice, Done OnPaySuccess, Failed OnPayFailure, Done OnPayCanceled);
    void Pay(int payId, const std::string& payName, int payPrice, Done OnPaySuccess, Failed OnPayFailure, Done OnPayCanceled);
    void CheckPay(int payId, const std::string& payCode, Done OnPaySuccess, Failed OnPayFailure);
    void CheckPay(int payId, Done OnPaySuccess, Failed OnPayFailure);
    void Excode(const std::string& code, Awarded OnExcodeSuccess, Failed OnExcodeFailure, Done OnExcodeCanceled);
    void Exit(Done OnExitConfirm = {}, Done OnExitCancel = {});

    // --- what is sold
    Json GetPayPoint(int payId) const;
    Pelko::PayPoint GetPayPointById(int payId) const;
    Pelko::PayPoint GetPayPoint(const std::string& productId) const;   // the empty one when the publisher does not sell it
    std::vector<Pelko::PayPoint> GetPayPoints() const;
    std::string FormatPrice(int payId) const;                          // in whole yuan

    // --- what the publisher has set for this game. It is asked anew each time.
    std::string GetConfig() const;
    std::string GetAppInfo(const std::string& k, const std::string& defVal) const;
    std::string Lang() const { return GetAppInfo("lang", ""); }        // "en", "zh"; empty when the SDK names none
    bool IsDemoAd() const { return GetAppInfo("demoAd", "") == "y"; }  // films are not shown, and count as watched
    bool IsDemo() const { return GetAppInfo("demo", "") == "y"; }   // spare
    bool IsCADPA() const { return IsTrue("cadpa"); }   // spare
    bool IsMoreAd() const { return IsTrue("moreAd"); }   // spare
    bool IsRewardVideo() const { return IsTrue("reward_video"); }   // spare
    bool IsAdFlag() const { return IsTrue("ad_flag"); }   // spare
    bool IsIAP() const { return IsTrue("iap"); }   // spare
    bool IsExcode() const { return IsTrue("excode"); }
    bool IsHelp() const { return IsTrue("help"); }
    bool IsPrivacy() const { return IsTrue("privacy"); }
    bool IsProtocol() const { return IsTrue("protocol"); }
    bool IsMore() const { return IsTrue("more"); }   // spare

    // --- where the game was bought
    std::string GetChannel() const;
    bool IsOppo() const { return GetChannel() == "oppo"; }   // spare
    bool IsVivo() const { return GetChannel() == "vivo"; }   // spare
    bool IsTranssion() const;   // spare
    bool IsInGameBannerAd() const;   // spare
    std::string GetAppName() const;
    std::string GetPackageName() const;
    std::string GetVersionName() const;
    int GetVersionCode() const;
    bool IsStartFromGameCenter() const;
    void StartFromGameCenter();

    // --- pages and notices. The first three are the game's own on the phone.
    void OpenTerms() { CallAndroid("OpenTerms"); }   // spare
    void OpenPrivacy() { CallAndroid("OpenPrivacy"); }
    void OpenHelp() { CallAndroid("OpenHelp"); }
    void OnMoreGames();
    void ShowToast(const std::string& msg, int duration);
    void SetFloatAdPosition(Pelko::AdPosition position);
    void LogEvent(const std::string& name, const std::string& data);
    void LogEvent(const std::string& name, const std::map<std::string, std::string>& data);

    // --- when the player was last here, in units of 100 nanoseconds since the year 1601
    int64_t GetLastTime() const;
    void RemoveLastTime();   // spare
    double GetOfflineTimeSpan() const;   // spare: seconds

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenPaused(bool paused) override;
    void WhenQuitting() override { SetLastTime(); }

 private:
    void HandlePaySuccess();
    void HandlePayFailed(Pelko::FailedEventArgs args);
    void HandlePayCanceled();
    void HandleExcodeSuccess(Pelko::Reward args);
    void HandleExcodeFailure(Pelko::FailedEventArgs args);
    void HandleExcodeCanceled();
    void HandleExitConfirm();
    void HandleExitCancel();

    bool IsTrue(const char* flag) const { return GetAppInfo(flag, "") == "true"; }
    Routine CloseSplash();
    void CallAndroid(const char* method) const;
    void SetLastTime();

    Done _OnPaySuccess, _OnPayCanceled, _OnExcodeCanceled, _OnExitConfirm, _OnExitCancel;
    Failed _OnPayFailure, _OnExcodeFailure;
    Awarded _OnExcodeSuccess;
};
