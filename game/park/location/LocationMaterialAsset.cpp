#include "game/park/location/LocationMaterialAsset.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(LocationMaterialAsset) {
    type.Base<Component>();
    type.Field("bundleName", &LocationMaterialAsset::bundleName);
    type.Field("materialPath", &LocationMaterialAsset::materialPath);
    type.Field("materialName", &LocationMaterialAsset::materialName);
    type.Field("meshRenderer", &LocationMaterialAsset::meshRenderer);
}

void LocationMaterialAsset::WhenEnabled() {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (loader && meshRenderer) meshRenderer->material = loader->GetLocationAsset(bundleName, materialName, materialPath);
}

void LocationMaterialAsset::WhenDisabled() {
    if (meshRenderer) meshRenderer->material = nullptr;
}
