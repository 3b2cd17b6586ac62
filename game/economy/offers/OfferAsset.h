#pragma once

#include <string>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"

// What offers are made of lies in a bundle of its own. None before that one is in.
template <class T>
T* FindOfferAsset(const std::string& name) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (name.empty() || !bundles || !bundles->IsAssetBundleLoaded(Constants::COMMON_UI_BUNDLE_NAME)) return nullptr;
    return bundles->GetBundleAssetByName<T>(Constants::COMMON_UI_BUNDLE_NAME, name);
}
