#pragma once

// Offers of the shop. There are none yet.
class SpecialOffersController {
 public:
    void UpdateSpecialOfferNotificationOnDefaultLocation() {}
};
