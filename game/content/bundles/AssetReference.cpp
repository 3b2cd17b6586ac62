/*
 * Moves art from bundles onto interface elements and takes it off again. Each kind of reference
 * finds its element on its own object, gets the asset through its address and sets it; Clear sets
 * the same places to null. UIAssetReferences does this for a whole window from a list that
 * FillData gathers, and only once until it is cleared. AssetReferenceUtils does it for a single
 * element without list or memory. A missing sprite or material is logged and leaves the element as
 * it was.
 */
#include "game/content/bundles/AssetReference.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UILine.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/TextStyleComponent.h"

DESCRIBE(BaseAssetReference) {
    type.Base<Component>();
    // Both are virtual, so calling them by these names reaches the override of the actual kind.
    type.Operation("LoadObject", &BaseAssetReference::LoadObject);
    type.Operation("Clear", &BaseAssetReference::Clear);
}
DESCRIBE(UISpriteAssetReference) {
    type.Base<BaseAssetReference>();
    type.Field<&UISpriteAssetReference::asset>();
}
DESCRIBE(UIRunelineAssetRef) { type.Base<BaseAssetReference>(); }
DESCRIBE(UIButtonAssetReference) {
    type.Base<BaseAssetReference>();
    type.Fields<&UIButtonAssetReference::highLightedAsset, &UIButtonAssetReference::pressedAsset,
                &UIButtonAssetReference::disabledAsset>();
}
DESCRIBE(UIPrimitiveAssetReference) {
    type.Base<BaseAssetReference>();
    type.Field<&UIPrimitiveAssetReference::asset>();
}
DESCRIBE(UIGroupAssetReference) {
    type.Base<BaseAssetReference>();
    type.Field<&UIGroupAssetReference::references>();
}
DESCRIBE(UIMaterialAssetReference) {
    type.Base<BaseAssetReference>();
    type.Field<&UIMaterialAssetReference::asset>();
}
DESCRIBE(UINoneAssetReference) { type.Base<BaseAssetReference>(); }
DESCRIBE(UIAssetReferences) {
    type.Base<Component>();
    type.Field<&UIAssetReferences::references>();
    type.Operation("FillData", &UIAssetReferences::FillData);
}
DESCRIBE(UITextAssetReferences) { type.Base<UIAssetReferences>(); }

// Says what is missing, and on which object. The element keeps its art then.
template <class T>
static T* Need(T* found, const char* mistake, const Component& reference) {
    // Passes the pointer through, null or not, so that a check can stand inside an expression.
    if (!found) Log::Write(Log::Kind::Error, mistake, reference.object->Path());
    return found;
}

template <class Graphic>
static void PutSprite(AssetBundleSprite& asset, const Component& reference) {
    auto* image = Need(reference.Get<Graphic>(), "image component is null", reference);
    // The sprite is asked for only when there is an image to take it, so a missing component gives
    // one message and not two.
    Sprite* sprite = image ? Need(asset.GetSource(), "sprite is null", reference) : nullptr;
    if (sprite) image->sprite = sprite;
}
// A missing component is no error here, as there is then nothing to take off.
template <class Graphic>
static void TakeSprite(const Component& reference) {
    if (auto* image = reference.Get<Graphic>()) image->sprite = nullptr;
}

void UISpriteAssetReference::LoadObject() { PutSprite<UIImage>(asset, *this); }
void UISpriteAssetReference::Clear() { TakeSprite<UIImage>(*this); }
void UIPrimitiveAssetReference::LoadObject() { PutSprite<UILine>(asset, *this); }
void UIPrimitiveAssetReference::Clear() { TakeSprite<UILine>(*this); }

void UIRunelineAssetRef::LoadObject() {
    // Loads nothing by itself: the styles on this object bring the font and look.
    for (TextStyleComponent* style : object->GetAll<TextStyleComponent>()) style->ApplyStyle();
}
void UIRunelineAssetRef::Clear() {
    if (auto* text = Get<UIText>()) text->font = nullptr;
    if (auto* style = Get<TextStyleComponent>()) style->textStyle = nullptr;
}

void UIButtonAssetReference::LoadObject() {
    auto* button = Need(Get<UIButton>(), "button component is null", *this);
    if (!button) return;
    auto put = [](AssetBundleSprite& asset, UIStateLook& look) {
        // Having a bundle name or a path is enough to count as named. A state with neither keeps
        // its sprite without a message: with only pressedAsset filled in, highlighted and disabled
        // stay as they are.
        bool isNamed = !asset.bundleName.empty() || !asset.bundlePath.empty();
        if (Sprite* sprite = isNamed ? asset.GetSource() : nullptr) look.sprite = sprite;
    };
    put(highLightedAsset, button->highlighted);
    put(pressedAsset, button->pressed);
    put(disabledAsset, button->disabled);
}
void UIButtonAssetReference::Clear() {
    if (auto* button = Get<UIButton>())
        for (UIStateLook* look : {&button->highlighted, &button->pressed, &button->disabled}) look->sprite = nullptr;
}

void UIGroupAssetReference::LoadObject() {
    // Members are called without asking NeedLoad; a UINoneAssetReference does nothing when called,
    // so it may stand in the list.
    for (auto& reference : references)
        if (reference) reference->LoadObject();
}
void UIGroupAssetReference::Clear() {
    for (auto& reference : references)
        if (reference) reference->Clear();
}

void UIMaterialAssetReference::LoadObject() {
    Material* material = Need(asset.GetSource(), "material is null", *this);
    // A material that is not found is logged, but an object without a graphic is passed over
    // silently.
    auto* graphic = Get<UIGraphic>();
    if (material && graphic) graphic->material = material;
}
void UIMaterialAssetReference::Clear() {
    if (auto* graphic = Get<UIGraphic>()) graphic->material = nullptr;
}

// --- all of a window, or of an element

void UIAssetReferences::LoadAssets() {
    // The flag is set before the loop, so a call made while the references load returns at once
    // too. Art that was missing is not tried again until Clear.
    if (std::exchange(m_loaded, true)) return;
    for (auto& reference : references)
        if (reference) reference->LoadObject();
}
void UIAssetReferences::Clear() {
    // Lets the next LoadAssets put everything back.
    m_loaded = false;
    for (auto& reference : references)
        if (reference) reference->Clear();
}
void UIAssetReferences::FillData() {
    // Builds the list anew, so entries added by hand are lost. It loads nothing and leaves
    // m_loaded alone: after a load, newly found references wait until Clear and another
    // LoadAssets.
    references.clear();
    // Inactive objects count too, or parts of a window that are hidden at this moment would stay
    // without art when shown.
    for (BaseAssetReference* reference : object->GetAllBelow<BaseAssetReference>(Inactive::Included))
        if (reference->NeedLoad()) references.push_back(reference);
}

void AssetReferenceUtils::LoadAssets(SceneObject* element) {
    // Keeps no flag, so each call loads everything below the element again.
    for (BaseAssetReference* reference : element->GetAllBelow<BaseAssetReference>(Inactive::Included))
        if (reference->NeedLoad()) reference->LoadObject();
    // Reaches all styled texts, including those without a UIRunelineAssetRef.
    for (TextStyleComponent* style : element->GetAllBelow<TextStyleComponent>(Inactive::Included)) style->ApplyStyle();
}
