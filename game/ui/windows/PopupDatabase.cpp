#include "game/ui/windows/PopupDatabase.h"

#include "engine/base/Describe.h"

DESCRIBE(PopupDatabase) {
    type.Base<Asset>();
    type.Field<&PopupDatabase::popups>();
}

UIBaseWindow* PopupDatabase::GetWindow(std::string_view name, int& index) const {
    for (index = 0; index < static_cast<int>(popups.size()); ++index)
        if (auto& popup = popups[static_cast<size_t>(index)]; popup && popup->name == name) return popup->GetSource();
    index = -1;
    return nullptr;
}
