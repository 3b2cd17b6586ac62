#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

// What the game asks of its publisher's SDK. On a computer StandInSdk answers.
struct QvSDKManager {
    static void InitSDK() { RestorePurchase(); }

    // --- payments. What was paid for is written down (PaidOrders) before anybody hears of it.
    struct PurchaseResultEventArgs {
        std::string Message;   // the product; after a failure what went wrong, or "cancel"
        std::string order;     // under which it was written down
    };
    static inline WorldValue<Event<PurchaseResultEventArgs>> OnPurchaseSuccess, OnPurchaseFailed;

    static void OnPurchase(const std::string& productId);
    static void RestorePurchase();               // asks for the answer that the last run did not live to hear
    static float GetPrice(const std::string& productId);            // in the player's money; 0 for what is not sold
    static std::string GetCurrency(const std::string& productId);   // "USD"

    static bool IsExcode() { return false; }     // codes that can be exchanged for gifts
    static void GetExcode() {}
    static bool IsHelp() { return false; }
    static void ShowHelp() {}
    static bool IsProtocol() { return false; }   // pages about the player's data
    static void ShowProtocol() {}

    static void ShowInterstitialAd() {}          // an advert between two screens
    static void ShowInterstitialAd1() {}
    static void ShowInterstitialAd2() {}
    static void ShowInterstitialAd3() {}
    static void ShowInterstitialAd4() {}
    static void ShowInterstitialAd5() {}
    static void ShowInterstitialAd6() {}
    static void ShowTips(const std::string& message);   // a line that goes by itself
    static void MoreGame() {}                    // a page with the publisher's other games
    static void OnExit();                        // asks the player, and ends the game

    struct Utils {
        static void Log(const std::string& message);   // in debug mode only
    };
};
