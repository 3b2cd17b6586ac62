/*
 * Fetches the material anew each time the component is enabled and takes it from the renderer when
 * it is disabled.
 */
#include "game/park/location/LocationMaterialAsset.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(LocationMaterialAsset) {
    type.Base<Component>();
    type.Fields<&LocationMaterialAsset::bundleName, &LocationMaterialAsset::materialPath,
                &LocationMaterialAsset::materialName, &LocationMaterialAsset::meshRenderer>();
}

void LocationMaterialAsset::WhenEnabled() {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    // Without a loader or a renderer nothing changes, and only the next enabling tries again.
    if (loader && meshRenderer) meshRenderer->material = loader->GetLocationAsset(bundleName, materialName, materialPath);
}

void LocationMaterialAsset::WhenDisabled() {
    if (meshRenderer) meshRenderer->material = nullptr;
}
