#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

// What the game asks of its publisher's SDK. On a computer StandInSdk answers.
struct QvSDKManager {
    static void InitSDK();

    // --- payments. What was paid for is written down (PaidOrders) before anybody hears of it.
    struct PurchaseResultEventArgs {
        std::string Message;   // the product; after a failure what went wrong, or "cancel"
        std::string order;     // under which it was written down
    };
    static inline WorldValue<Event<PurchaseResultEventArgs>> OnPurchaseSuccess, OnPurchaseFailed;
    static inline WorldValue<Event<PurchaseResultEventArgs>> OnResumePurchase;   // paid for in an earlier run

    static bool IsShopReady();                   // the phone can take money. Where it can't, nothing that costs any is shown
    static void OnPurchase(const std::string& productId);
    static void RestorePurchase();               // asks for the answer that the last run did not live to hear
    static float GetPrice(const std::string& productId);            // in the player's money; 0 for what is not sold
    static std::string GetCurrency(const std::string& productId);   // "USD"

    // --- codes that bring a present
    static bool IsExcode();
    static void GetExcode();                     // asks the player for one

    // --- adverts. Those between two screens come only where the publisher has some, and most of them only when it says so.
    static void ShowInterstitialAd();            // the journal opens
    static void ShowInterstitialAd1();           // settings
    static void ShowInterstitialAd2();           // a quest is complete, from the second one on
    static void ShowInterstitialAd3();           // the bank opens
    static void ShowInterstitialAd4();           // the piggy bank opens
    static void ShowInterstitialAd5();           // a level of an event is won, from the second one on
    static void ShowInterstitialAd6();           // a level is won

    struct AdFailedToLoadEventArgs {
        std::string Message;                     // "Success" for a film that was watched
    };
    static inline WorldValue<Event<AdFailedToLoadEventArgs>> OnAdRewarded;
    static void ShowRewardVideoAd();

    // --- pages and notices
    static bool IsHelp();
    static void ShowHelp();
    static bool IsProtocol();                    // pages about the player's data
    static void ShowProtocol();
    static void ShowTips(const std::string& message);   // a line that goes by itself
    static void MoreGame();                      // a page with the publisher's other games
    static void OnExit();                        // asks the player, and ends the game

    struct Utils {
        static void Log(const std::string& message);   // in debug mode only
    };
};
