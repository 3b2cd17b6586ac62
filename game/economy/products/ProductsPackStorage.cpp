#include "game/economy/products/ProductsPackStorage.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"

DESCRIBE(ProductsPackStorage) {
    type.Base<Asset>();
    type.Field<&ProductsPackStorage::m_Packs>();
}

static WorldValue<Ref<ProductsPackStorage>> loadedPacks;
ProductsPackStorage* ProductsPackStorage::Instance() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!loadedPacks.Get() && bundles) loadedPacks = bundles->GetSettingsAsset<ProductsPackStorage>("settings", "", "ProductsPackStorage");
    return loadedPacks.Get();
}

Products::BaseProductsPack* ProductsPackStorage::Find(std::string_view key) const {
    for (auto& pack : m_Packs)
        if (pack && pack->Key() == key) return pack;
    return nullptr;
}
