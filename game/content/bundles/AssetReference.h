#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/UIGraphic.h"
#include "game/content/bundles/AssetBundleObject.h"

// Puts art from a bundle onto the element on its object, so that a window's template holds none and can be read before
// the art is in.
class BaseAssetReference : public Component {
 public:
    enum class AssetType { None = -1, Sprite = 0, Runeline = 1, Button = 2, Primitive = 3, Group = 4, Material = 5 };

    virtual bool NeedLoad() const { return true; }
    virtual void LoadObject() = 0;
    virtual void Clear() = 0;
    virtual AssetType GetAssetType() const = 0;
};

class UISpriteAssetReference : public BaseAssetReference {
 public:
    AssetBundleSprite asset;
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Sprite; }
};

// The styles of a text.
class UIRunelineAssetRef : public BaseAssetReference {
 public:
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Runeline; }
};

class UIButtonAssetReference : public BaseAssetReference {
 public:
    AssetBundleSprite highLightedAsset, pressedAsset, disabledAsset;
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Button; }
};

class UIPrimitiveAssetReference : public BaseAssetReference {
 public:
    AssetBundleSprite asset;
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Primitive; }
};

class UIGroupAssetReference : public BaseAssetReference {
 public:
    std::vector<Ref<BaseAssetReference>> references;
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Group; }
};

class UIMaterialAssetReference : public BaseAssetReference {
 public:
    AssetBundleMaterial asset;
    void LoadObject() override;
    void Clear() override;
    AssetType GetAssetType() const override { return AssetType::Material; }
};

// For elements that keep what their template gives them.
class UINoneAssetReference : public BaseAssetReference {
 public:
    bool NeedLoad() const override { return false; }
    void LoadObject() override {}
    void Clear() override {}
    AssetType GetAssetType() const override { return AssetType::None; }
};

// All references of a window. They are loaded when it first opens.
class UIAssetReferences : public Component {
 public:
    std::vector<Ref<BaseAssetReference>> references;

    virtual void LoadAssets();
    virtual void Clear();
    void FillData();   // finds them on its object and below

 private:
    bool m_loaded = false;
};
class UITextAssetReferences : public UIAssetReferences {};

struct AssetReferenceUtils {
    // For elements cloned from a template: all references below, then the styles of the texts.
    static void LoadAssets(SceneObject* element);
};
