/*
 * Describes the asset lists and bundle addresses to the engine, field by field, and gives
 * SpriteAssetData its behaviour. That class joins the sprites it names with those of a folder in
 * WhenLoaded, and GetSprite then searches the joined list by name.
 */
#include "game/content/bundles/AssetDataBase.h"

#include "engine/animation/Clip.h"
#include "engine/audio/SoundClip.h"
#include "engine/base/Describe.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "game/content/bundles/AssetReferenceSO.h"

DESCRIBE(AssetReferenceSO) {
    type.Base<Asset>();
    type.Field<&AssetReferenceSO::asset>();
}

// The three fields are described once here; the kinds of address below take them over through
// their base.
DESCRIBE(AssetBundleAddress) {
    type.Fields<&AssetBundleAddress::name, &AssetBundleAddress::bundleName, &AssetBundleAddress::bundlePath>();
}
DESCRIBE(AssetBundleSprite) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleMaterial) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleAnimationClip) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleGameObject) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleUIChestObject) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleUIEventWindowObject) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleAnimatedGiftObject) { type.Base<AssetBundleAddress>(); }
DESCRIBE(AssetBundleAudioClip) {
    type.Base<AssetBundleAddress>();
    type.Field<&AssetBundleAudioClip::volumeScale>();
}

DESCRIBE(GameObjectDataBase) {
    type.Base<Asset>();
    type.Field<&GameObjectDataBase::assetDatas>();
}
DESCRIBE(SpriteDataBase) {
    type.Base<Asset>();
    type.Field<&SpriteDataBase::assetDatas>();
}
// Its records are sprite addresses, as in SpriteDataBase, so a lookup yields a Sprite and not a
// Texture.
DESCRIBE(TextureDataBase) {
    type.Base<Asset>();
    type.Field<&TextureDataBase::assetDatas>();
}
DESCRIBE(AudioDataBase) {
    type.Base<Asset>();
    type.Field<&AudioDataBase::assetDatas>();
}

DESCRIBE(GameObjectArraySO) {
    type.Base<Asset>();
    type.Field<&GameObjectArraySO::array>();
}
DESCRIBE(SpriteArraySO) {
    type.Base<Asset>();
    type.Field<&SpriteArraySO::array>();
}
DESCRIBE(TextureArraySO) {
    type.Base<Asset>();
    type.Field<&TextureArraySO::array>();
}
DESCRIBE(ObjectArraySO) {
    type.Base<Asset>();
    type.Field<&ObjectArraySO::array>();
}

DESCRIBE(SpriteAssetData) {
    type.Base<Asset>();
    type.Fields<&SpriteAssetData::atlass, &SpriteAssetData::m_Sprites, &SpriteAssetData::folder>();
}

void SpriteAssetData::WhenLoaded() {
    if (folder.empty()) return;
    // Added behind the sprites named in the data, so a named one wins over one of the same name
    // from the folder. Nothing is cleared first, so a second call would add the folder's sprites
    // again.
    for (Sprite* sprite : World::Current().Part<Assets>().GetAll<Sprite>(bundle, folder)) m_Sprites.push_back(sprite);
}

Sprite* SpriteAssetData::GetSprite(std::string_view wanted) const {
    for (const Ref<Sprite>& sprite : m_Sprites)
        if (sprite && sprite->name == wanted) return sprite;
    // A miss is left to the caller and not logged, unlike in AssetDataBase.
    return nullptr;
}
