#include "game/park/buildings/Building.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(Building::State) {
    type.Value("Default", Building::State::Default);
    type.Value("Progress", Building::State::Progress);
    type.Value("Building", Building::State::Building);
    type.Value("WaitingForButton", Building::State::WaitingForButton);
    type.Value("Built", Building::State::Built);
    type.Value("Customizeable", Building::State::Customizeable);
}

void Building::SetCurrentSkin(std::string name) { LastSkin = std::exchange(currentSkin, std::move(name)); }

BuildingSkinOption* Building::FindSkinOption(std::string_view name) {
    auto found = std::find_if(SkinOptions.begin(), SkinOptions.end(), [&](auto& option) { return option.Name == name; });
    return found == SkinOptions.end() ? nullptr : &*found;
}

void Building::ChangeCustomizeSkin(std::string_view skinName, BuildingTransitionType) {
    if (FindSkinOption(skinName)) SetCurrentSkin(std::string(skinName));
}
