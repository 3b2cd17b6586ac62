#include "game/park/location/BaseLocationAsset.h"

#include <filesystem>

#include "engine/base/Describe.h"

DESCRIBE(BaseLocationAsset) {
    type.Base<Component>();
    type.Field("bundleName", &BaseLocationAsset::bundleName);
}

std::string BaseLocationAsset::GetAssetName() const { return std::filesystem::path(GetFullPath()).stem().string(); }
