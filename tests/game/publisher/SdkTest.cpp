#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "game/publisher/QvSDKManager.h"
#include "game/publisher/adverts/AdsController.h"
#include "game/publisher/sdkproxy/GameConfig.h"
#include "game/publisher/sdkproxy/SdkProxy.h"
#include "game/publisher/sdkproxy/SdkProxyController.h"
#include "tests/game/Game.h"

namespace {

// A phone whose SDK writes down what it is asked, and answers when the check says so.
struct Phone : Game {
    std::string asked, toasts, happened;
    std::map<std::string, std::string> appInfo;
    std::string channel, config;
    bool hasAdverts = false;
    NativeObject listener, film, interstitial;   // of the last question, and of the adverts
    Preferences& preferences = world.Part<Preferences>();

    Phone() {
        auto& phone = world.Part<NativeBridge>();
        NativeObject& sdk = phone.Define("com.pelko.sdkproxy.SdkProxy");
        sdk.On("getAppInfo", [this](std::string dot, std::string key) { return dot == "." ? appInfo[key] : "?"; });
        sdk.On("getChannel", [this] { return channel; });
        sdk.On("getConfig", [this] { return config; });
        sdk.On("getPayPoint", [](std::string) { return NativeObject(); });
        for (const char* question : {"pay", "check_pay", "excode", "onExit"})
            sdk.On(question, [this, question = std::string(question)](const NativeArguments& arguments) {
                asked += question;
                for (size_t i = 1; i + 1 < arguments.size(); ++i)
                    asked += " " + (arguments[i].Is<int>() ? std::to_string(arguments[i].As<int>()) : "'" + arguments[i].As<std::string>() + "'");
                asked += "\n";
                listener = arguments.back().As<NativeObject>();
            });
        sdk.On("loadRewardVideoAd", [this](NativeObject, NativeObject heard) { film = heard; });
        sdk.On("loadInterstitialAd", [this](NativeObject, NativeObject heard) { interstitial = heard; });
        for (const char* kind : {"isRewardVideoAdLoaded", "isInterstitialAdLoaded"}) sdk.On(kind, [this](NativeObject) { return hasAdverts; });
        for (const char* kind : {"showRewardVideoAd", "showInterstitialAd"}) sdk.On(kind, [this, kind](NativeObject) { asked += kind, asked += "\n"; });
        phone.Define("android.widget.Toast").SetField("LENGTH_SHORT", 0).On("makeText", [this](NativeObject, std::string message, int) {
            return NativeObject("android.widget.Toast").On("show", [this, message] { toasts += message + "\n"; });
        });
        Sdk().Initialize();
    }
    SdkProxyController& Sdk() { return SdkProxyController::Get(); }
    std::function<void()> Note(const char* what) {
        return [this, what] { happened += what, happened += " "; };
    }
    SdkProxyController::Failed NoteFailure() {
        return [this](const Pelko::FailedEventArgs& args) { happened += args.Message + " "; };
    }
    void Answer(const char* how) { listener.Call(how); }
    void Wait(float seconds = 0.2f) { world.RunFor(seconds); }
};

}   // namespace

TEST_CASE("an answer calls back once, a moment later, also while the game stands still") {
    Phone phone;
    phone.world.clock.SetScale(0);
    phone.Sdk().Pay(5, "coins", 600, phone.Note("paid"), phone.NoteFailure(), phone.Note("cancelled"));
    CHECK(phone.asked == "pay '5' '' 'coins' 600\n");
    CHECK(phone.preferences.GetInt("payId") == 5);
    phone.Answer("onPaySuccess");
    CHECK_FALSE(phone.preferences.Has("payId"));
    CHECK(phone.happened == "");
    phone.Wait();
    phone.Answer("onPaySuccess");
    phone.Wait();
    CHECK(phone.happened == "paid ");
}

TEST_CASE("a callback that asks the next question does not lose its answer") {
    Phone phone;
    phone.Sdk().Pay(1, "", 0, [&] { phone.Sdk().Pay(2, "", 0, phone.Note("second"), {}, {}); }, {}, {});
    phone.Answer("onPaySuccess");
    phone.Wait();
    phone.Answer("onPaySuccess");
    phone.Wait();
    CHECK(phone.happened == "second ");
}

TEST_CASE("what is cancelled is told at once, and a later check has its own answer") {
    Phone phone;
    phone.Sdk().Pay(1, "", 0, phone.Note("paid"), phone.NoteFailure(), phone.Note("cancelled"));
    phone.Answer("onPayCanceled");
    CHECK(phone.happened == "cancelled ");
    phone.Sdk().CheckPay(1, "coins", phone.Note("was paid"), {});
    phone.Answer("onPaySuccess");
    phone.Wait();
    CHECK(phone.happened == "cancelled was paid ");
}

TEST_CASE("a code brings coins; what nobody can read is a failure") {
    struct Row {
        const char *answer, *toast;
        int coins;
    };
    int hours = 0;
    for (auto& row : {Row{R"({"award": {"coins": 100}})", "Received : 100 coins\n", 100}, Row{R"({"award": {}})", "Received : \n", 0}, Row{"<html>", "<html>\n", 0}}) {
        CAPTURE(row.answer);
        Phone phone;
        phone.now += ++hours * 3600;   // codes are known by their time
        phone.Start();
        phone.Wait();
        phone.toasts.clear();          // of what an earlier check still owed
        const int before = phone->GetCoins();
        QvSDKManager::GetExcode();
        CHECK(phone.asked == "excode\n");
        phone.listener.Call("onSuccess", NativeObject("org.json.JSONObject").On("toString", [&] { return row.answer; }));
        phone.Wait();
        CHECK(phone.toasts == row.toast);
        CHECK(phone->GetCoins() == before + row.coins);
    }
}

TEST_CASE("the game ends when the player confirms, unless somebody else wants to know") {
    Phone phone;
    phone.Sdk().Exit(phone.Note("leaves"));
    phone.Answer("onExitConfirm");
    phone.Wait();
    CHECK(phone.happened == "leaves ");
    CHECK_FALSE(phone.world.WantsToEnd());
    phone.Sdk().Exit();
    phone.Answer("onExitConfirm");
    phone.Wait();
    CHECK(phone.world.WantsToEnd());
}

TEST_CASE("a pay point is told as JSON, whatever its name is") {
    CHECK(Pelko::PayPoint().ToJsonString() == R"({"id":0,"code":"","name":"","price":0,"priceString":"0","localPriceString":"","isoCurrencyCode":"","desc":"","localizedName":"","localizedDesc":"",})");
    Pelko::PayPoint sack{.id = 7, .code = "sack", .name = R"(The "big" sack)", .localizedPrice = 1.99f};
    const Json json = Json::Parse(sack.ToJsonString());
    CHECK(json["name"].AsText() == sack.name);
    CHECK(json["priceString"].AsText() == "1.99");
}

TEST_CASE("what the publisher says about the game counts to the letter") {
    Phone phone;
    phone.appInfo = {{"demoAd", "Y"}, {"help", "True"}, {"excode", "true"}};
    CHECK_FALSE(phone.Sdk().IsDemoAd());
    CHECK_FALSE(phone.Sdk().IsHelp());
    CHECK(phone.Sdk().IsExcode());
    struct Row {
        const char* channel;
        bool transsion, banner;
    };
    for (auto& row : {Row{"cy", true, false}, Row{"cy1", true, true}, Row{"cyGP", false, false}, Row{"", false, true}}) {
        CAPTURE(row.channel);
        phone.channel = row.channel;
        CHECK(phone.Sdk().IsTranssion() == row.transsion);
        CHECK(phone.Sdk().IsInGameBannerAd() == row.banner);
    }

    phone.config = R"({"pack": 0, "bonus": 1, "banner": -1})";
    auto* config = NewObject("GameConfig")->Add<GameConfig>();
    phone.Wait();
    CHECK(config->PACK == 0);
    CHECK(config->BONUS);
    CHECK_FALSE(config->BANNER);
}

TEST_CASE("a film is thanked for when the SDK says that it was watched") {
    Phone phone;
    auto* ads = NewObject("Adverts")->Add<AdsController>();
    phone.Wait();
    ads->OnRewardVideoAdClosed.Add(phone.Note("closed"));
    auto watch = [&] { AdsController::ShowRewardVideo([&](int) { phone.happened += "thanks "; }, phone.NoteFailure()); };

    watch();   // there is none yet
    phone.Wait();
    CHECK(phone.toasts == "Reward video ad is not ready yet\n");
    CHECK(phone.happened == " ");

    phone.hasAdverts = true;
    phone.happened = "";
    watch();
    phone.film.Call("onAdClosed");   // before its end
    phone.Wait();
    CHECK(phone.happened == "closed ");
    watch();
    phone.film.Call("onAdRewarded", "coins", 10.f);
    phone.film.Call("onAdRewarded", "coins", 10.f);   // a phone may say it twice
    phone.film.Call("onAdClosed");
    phone.Wait();
    CHECK(phone.happened == "closed thanks closed ");
    CHECK(phone.preferences.GetFloat("r_amount") == 10);

    phone.appInfo["demoAd"] = "y";   // thanks without a film
    phone.hasAdverts = false;
    phone.asked = phone.happened = "";
    watch();
    phone.Wait(0.8f);
    CHECK(phone.happened == "thanks closed ");
    CHECK(phone.asked == "");
}

TEST_CASE("whoever paid for a game without adverts sees none between two screens") {
    for (bool paid : {false, true}) {
        CAPTURE(paid);
        Phone phone;
        phone.hasAdverts = true;
        phone.preferences.SetInt("No_Ads", paid);
        NewObject("Adverts")->Add<AdsController>();
        phone.Wait();
        QvSDKManager::ShowInterstitialAd3();   // only where the publisher wants them everywhere
        CHECK(phone.asked == "");
        AdsController::ShowInterstitial(phone.Note("goes on"));
        CHECK(phone.asked == (paid ? "" : "showInterstitialAd\n"));
        if (!paid) phone.interstitial.Call("onAdClosed");
        CHECK(phone.happened == "goes on ");
    }
}
