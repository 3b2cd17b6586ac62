#include "game/events/SpecialEventSettings.h"

#include "engine/base/Describe.h"

DESCRIBE(SpecialEventSettings) {
    type.Base<Asset>();
    type.Field<&SpecialEventSettings::items>();
}

std::shared_ptr<SpecialEventItem> SpecialEventSettings::GetItem(std::string_view id) const {
    for (auto& item : items)
        if (item && item->id == id) return std::shared_ptr<SpecialEventItem>(static_cast<SpecialEventItem*>(item->Clone().release()));
    return nullptr;
}
