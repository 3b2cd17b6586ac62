#pragma once

// What the game asks of its publisher's SDK. No SDK is there yet: it offers nothing, and nothing is left to restore.
struct QvSDKManager {
    static void InitSDK() {}

    static bool IsExcode() { return false; }     // codes that can be exchanged for gifts
    static void GetExcode() {}
    static bool IsHelp() { return false; }
    static void ShowHelp() {}
    static bool IsProtocol() { return false; }   // pages about the player's data
    static void ShowProtocol() {}

    static void ShowInterstitialAd() {}          // an advert between two screens
    static void ShowInterstitialAd1() {}
    static void ShowInterstitialAd2() {}
    static void ShowInterstitialAd6() {}
    static void MoreGame() {}                    // a page with the publisher's other games
    static void OnExit();                        // asks the player, and ends the game
};
