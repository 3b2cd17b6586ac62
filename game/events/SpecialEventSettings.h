#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/events/SpecialEventItem.h"

// The templates of all events.
class SpecialEventSettings : public Asset {
 public:
    std::vector<Ref<SpecialEventItem>> items;

    std::shared_ptr<SpecialEventItem> GetItem(std::string_view id) const;   // a copy of its own; none without a template
};
