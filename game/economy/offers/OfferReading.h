#pragma once

#include "engine/base/Json.h"
#include "game/economy/offers/ISpecialOffer.h"

// How the list of offers is read. These throw what is wrong, and then the offer does not come.
struct OfferReading {
    static int WholeNumber(const Json& value);                       // nothing is 0
    static float Number(const Json& value);
    static bool Flag(const Json& value);                         // any word but "false" means yes
    static int Seconds(const Json& milliseconds);                    // nothing, or nonsense, is 0
    static SpecialOfferLocation Location(const Json& value);         // "Bank", "Default, NoLives", 9
    static std::string Text(const Json& value, const char* what);    // must be there
};
