#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundleObject.h"

class Texture;

// A list of assets by their names. Of two alike the first one counts.
template <class T, class Record>
class AssetDataBase : public Asset {
 public:
    std::vector<Record> assetDatas;

    T* GetAsset(std::string_view wanted) {
        if (Record* record = Find(wanted)) return record->GetSource();
        Log::Error("Not found object {}", wanted);
        return nullptr;
    }
    Record* Find(std::string_view wanted) {
        for (Record& record : assetDatas)
            if (record.name == wanted) return &record;
        return nullptr;
    }
};

class GameObjectDataBase : public AssetDataBase<SceneObject, AssetBundleGameObject> {};
class SpriteDataBase : public AssetDataBase<Sprite, AssetBundleSprite> {};
class TextureDataBase : public AssetDataBase<Sprite, AssetBundleSprite> {};
class AudioDataBase : public AssetDataBase<SoundClip, AssetBundleAudioClip> {};

// Assets by their numbers.
template <class T>
class ArraySO : public Asset {
 public:
    std::vector<Ref<T>> array;
};
class GameObjectArraySO : public ArraySO<SceneObject> {};
class SpriteArraySO : public ArraySO<Sprite> {};
class TextureArraySO : public ArraySO<Texture> {};
class ObjectArraySO : public ArraySO<Object> {
 public:
    template <class T>
    T* GetByIndex(int index) const { return dynamic_cast<T*>(array.at(static_cast<size_t>(index)).Get()); }   // spare
    template <class T>
    std::vector<T*> GetArray() const {   // one of another type is an error
        std::vector<T*> all;
        for (auto& each : array) all.push_back(each ? &dynamic_cast<T&>(*each) : nullptr);
        return all;
    }
};

// The sprites of one atlas of a location: those that it names, and all of a folder.
class SpriteAssetData : public Asset {
 public:
    Ref<Texture> atlass;
    std::vector<Ref<Sprite>> m_Sprites;
    std::string folder;   // of its bundle

    void WhenLoaded() override;

    Sprite* GetSprite(std::string_view wanted) const;
};
