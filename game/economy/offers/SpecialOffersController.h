#pragma once

// Where an offer can come up.
enum class SpecialOfferLocation {
    None = 0,
    Default = 1,
    Game = 2,
    Bank = 4,
    NoLives = 8,
    DefaultOrNoLives = 9,
    BankBoosters = 22,
    BankPack = 50,
    BankPackOrNoLives = 58,
};

// Offers of the shop. There are none yet.
class SpecialOffersController {
 public:
    void UpdateSpecialOfferNotificationOnDefaultLocation() {}
    void ShowRandomSpecialOffer(SpecialOfferLocation /*location*/) {}
};
