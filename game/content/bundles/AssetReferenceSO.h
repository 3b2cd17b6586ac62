#pragma once

#include "engine/assets/Asset.h"

// A built-in name for an asset of any kind, wherever it lies.
class AssetReferenceSO : public Asset {
 public:
    Ref<Object> asset;
};
