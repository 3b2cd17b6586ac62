#include "game/story/people/CharacterMaterialAsset.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(CharacterMaterialAsset) {
    type.Base<Component>();
    type.Fields<&CharacterMaterialAsset::meshRenderer, &CharacterMaterialAsset::bundleName,
                &CharacterMaterialAsset::materialPath, &CharacterMaterialAsset::materialGUID>();
}

void CharacterMaterialAsset::WhenEnabled() {
    if (m_material || !meshRenderer || !AssetBundlesLoader::HasInstance()) return;
    m_material = AssetBundlesLoader::Instance()->GetBundleAsset<Material>(bundleName, materialPath);
    if (m_material) meshRenderer->material = m_material;
}
