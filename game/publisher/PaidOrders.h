#pragma once

#include <string>
#include <string_view>
#include <vector>

// What the player has paid for, until its goods are in the save file. The list stands in the preferences, which are on
// the disk at once: neither a killed game nor a full disk loses a purchase.
struct PaidOrder {
    std::string id;
    std::string productKey;
};

struct PaidOrders {
    static std::vector<PaidOrder> All();         // the oldest first
    static std::string NewId();
    static void Add(const PaidOrder& order);     // the same one again changes nothing
    static void Remove(std::string_view id);
};
