#include "game/story/people/CharacterMaterialAsset.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(CharacterMaterialAsset) {
    type.Base<Component>();
    type.Field("meshRenderer", &CharacterMaterialAsset::meshRenderer);
    type.Field("bundleName", &CharacterMaterialAsset::bundleName);
    type.Field("materialPath", &CharacterMaterialAsset::materialPath);
    type.Field("materialGUID", &CharacterMaterialAsset::materialGUID);
}

void CharacterMaterialAsset::WhenEnabled() {
    if (m_material || !meshRenderer || !AssetBundlesLoader::HasInstance()) return;
    m_material = AssetBundlesLoader::Instance()->GetBundleAsset<Material>(bundleName, materialPath);
    if (m_material) meshRenderer->material = m_material;
}
