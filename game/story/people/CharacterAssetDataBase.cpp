#include "game/story/people/CharacterAssetDataBase.h"

#include "engine/base/Describe.h"

DESCRIBE(CharacterAssetDataBase::CharacterAsset) {
    type.Field("name", &CharacterAssetDataBase::CharacterAsset::name);
    type.Field("asset", &CharacterAssetDataBase::CharacterAsset::asset);
}
DESCRIBE(CharacterAssetDataBase) {
    type.Base<Asset>();
    type.Field("assetDatas", &CharacterAssetDataBase::assetDatas);
}

SceneObject* CharacterAssetDataBase::GetAsset(std::string_view name) const {
    for (const CharacterAsset& character : assetDatas)
        if (character.name == name) return character.asset;
    return nullptr;
}
