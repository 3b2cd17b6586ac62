#include "game/story/dialogue/DialoguePrefabs.h"

#include "game/content/bundles/AssetDataBase.h"

SceneObject* DialoguePrefabs::Find(const std::string& name) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    auto* all = bundles ? bundles->GetResourceAsset<GameObjectDataBase>("commonresources", "DialoguePrefabs", "DialoguePrefabs", "asset", true) : nullptr;
    return all ? all->GetAsset(name) : nullptr;
}
