#pragma once

#include <string>

namespace Pelko {

// Where the player pays for one product, as the publisher knows it. An unknown one is empty.
struct PayPoint {
    int id = 0;
    std::string code;            // our product
    std::string name;
    int price = 0;               // in cents
    std::string desc, isoCurrencyCode;
    float localizedPrice = 0;    // in the player's money
    std::string localizedPriceString, localizedName, localizedDesc;

    std::string ToJsonString() const;
};

}   // namespace Pelko
