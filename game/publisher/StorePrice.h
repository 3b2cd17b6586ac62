#pragma once

#include <string>
#include <string_view>

// A price in real money as the player's language writes it: "0.99 USD", "0,99 USD".
std::string StorePrice(float price, std::string_view currency);
