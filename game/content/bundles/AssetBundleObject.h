#pragma once

#include <string>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/ResourceManager.h"

class Clip;
class SoundClip;
class Sprite;
class UIAnimatedGiftList;
class UIChest;
class UIEventWindow;

// How settings name an asset without holding it: its bundle and path, or without a bundle its name among the built-in
// references. It is looked for when somebody first needs it.
struct AssetBundleAddress {
    std::string name;         // for asset databases
    std::string bundleName;
    std::string bundlePath;
};

template <class T>
class AssetBundleObject : public AssetBundleAddress {
 public:
    T* GetSource() {
        if (m_object) return m_object;
        AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
        if (bundleName.empty()) m_object = ResourceManager::GetAssetByReference<T>(bundlePath);
        else if (loader) m_object = loader->GetBundleAsset<T>(bundleName, bundlePath);
        return m_object;
    }

 private:
    Ref<T> m_object;
};

// A component on the root of a template.
template <class T>
class AssetBundleComponent : public AssetBundleObject<SceneObject> {
 public:
    T* GetSource() {
        SceneObject* holder = component ? nullptr : AssetBundleObject<SceneObject>::GetSource();
        if (holder) component = holder->Get<T>();
        return component;
    }

 private:
    Ref<T> component;
};

struct AssetBundleSprite : AssetBundleObject<Sprite> {};
struct AssetBundleMaterial : AssetBundleObject<Material> {};
struct AssetBundleAnimationClip : AssetBundleObject<Clip> {};
struct AssetBundleGameObject : AssetBundleObject<SceneObject> {};
struct AssetBundleAudioClip : AssetBundleObject<SoundClip> {
    float volumeScale = 1;
};
struct AssetBundleUIChestObject : AssetBundleComponent<UIChest> {};
struct AssetBundleUIEventWindowObject : AssetBundleComponent<UIEventWindow> {};
struct AssetBundleAnimatedGiftObject : AssetBundleComponent<UIAnimatedGiftList> {};
