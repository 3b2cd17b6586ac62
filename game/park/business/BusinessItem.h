#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/economy/shop/UpgradableItem.h"

namespace Business {

// A building that earns something, again and again.
struct BusinessItem {
    virtual ~BusinessItem() = default;
    virtual bool Ready() { return false; }   // it has earned something; each kind says when

    enum class State { Locked = 0, Available = 1, AvailableFree = 2, Built = 3, Gift = 4 };

    std::string name;
    int maxLvl = 0;
    int level = 0;
    State state = State::Locked;
    std::vector<std::shared_ptr<UpgradableItemWithConditions>> upgrades;   // one for each level
};

}   // namespace Business
