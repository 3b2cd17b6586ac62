#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

// The templates of everybody who can stand in the park, by name.
class CharacterAssetDataBase : public Asset {
 public:
    struct CharacterAsset {
        std::string name;
        Ref<SceneObject> asset;
    };

    std::vector<CharacterAsset> assetDatas;

    SceneObject* GetAsset(std::string_view name) const;   // none when there is nobody of that name
};
