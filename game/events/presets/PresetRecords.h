#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "game/content/bundles/AssetBundleObject.h"

class UISpriteAssetReference;

namespace Presets {

// Where an element stands, as a designer arranged it.
struct RectTransformData {
    Vec2 anchoredPosition, sizeDelta, anchorMin, anchorMax{1, 1}, pivot{0.5f, 0.5f};
    Vec3 rotation;   // in the world, degrees
    Vec3 scale{1, 1, 1};

    static void CopyRectTranformFromData(UIRect* rect, const RectTransformData* data);
    static void CopyDataFromRectTransform(const UIRect* rect, RectTransformData* data);   // spare
};

// A picture on a screen.
struct SpriteObjectData {
    std::string id;                                // names its object
    RectTransformData position;
    Color color;
    UIDrawing imageType = UIDrawing::Simple;
    FillMethod fillMethod = FillMethod::Horizontal;
    bool preserveAspect = false;
    AssetBundleSprite spriteReference;

    // It shows its picture when it is told to load.
    static void CopySpriteReferenceFromData(UISpriteAssetReference* reference, const SpriteObjectData* data);
    static void CopyDataFromSpriteReference(const UISpriteAssetReference* reference, SpriteObjectData* data);   // spare
};

// A present on a screen.
struct GiftObjectData {
    std::string id;
    RectTransformData position;
    AssetBundleGameObject prefabReference;

    template <class T>
    T* GetPrefab() {
        SceneObject* original = prefabReference.GetSource();
        return original ? original->Get<T>() : nullptr;
    }
};

}   // namespace Presets
