/*
 * Copies layout and picture values between plain records and live UI elements, in both directions.
 * Place and picture go by separate functions, so an element that needs both takes two calls. Each
 * function does nothing when either side is null.
 */
#include "game/events/presets/PresetRecords.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetReference.h"

using namespace Presets;

DESCRIBE(RectTransformData) {
    type.Fields<&RectTransformData::anchoredPosition, &RectTransformData::sizeDelta, &RectTransformData::anchorMin,
                &RectTransformData::anchorMax, &RectTransformData::pivot, &RectTransformData::rotation,
                &RectTransformData::scale>();
}
DESCRIBE(SpriteObjectData) {
    type.Fields<&SpriteObjectData::id, &SpriteObjectData::position, &SpriteObjectData::color,
                &SpriteObjectData::imageType, &SpriteObjectData::fillMethod, &SpriteObjectData::preserveAspect,
                &SpriteObjectData::spriteReference>();
}
DESCRIBE(GiftObjectData) {
    type.Fields<&GiftObjectData::id, &GiftObjectData::position, &GiftObjectData::prefabReference>();
}

void RectTransformData::CopyRectTranformFromData(UIRect* rect, const RectTransformData* data) {
    if (!rect || !data) return;
    rect->SetAnchoredPosition(data->anchoredPosition);
    rect->SetSizeDelta(data->sizeDelta);
    rect->SetAnchors(data->anchorMin, data->anchorMax);
    rect->SetPivot(data->pivot);
    // The record keeps Euler angles and the object a quaternion, so each direction converts. The
    // same turn can have several sets of angles, so what is read back may differ in numbers from
    // what was set.
    rect->object->SetRotation(Quat::FromEuler(data->rotation));
    rect->object->SetLocalScale(data->scale);
}

void RectTransformData::CopyDataFromRectTransform(const UIRect* rect, RectTransformData* data) {
    if (!rect || !data) return;
    *data = {rect->AnchoredPosition(), rect->SizeDelta(), rect->AnchorMin(), rect->AnchorMax(), rect->Pivot(),
             rect->object->Rotation().ToEuler(), rect->object->LocalScale()};
}

// The position in the record isn't applied here; that takes CopyRectTranformFromData on the
// element's rect.
void SpriteObjectData::CopySpriteReferenceFromData(UISpriteAssetReference* reference, const SpriteObjectData* data) {
    if (!reference || !data) return;
    reference->object->name = data->id;
    reference->asset = data->spriteReference;
    auto* image = reference->Get<UIImage>();
    // Without an image on the object, the name and the asset are set all the same and only the
    // look is left out.
    if (!image) return;
    image->color = data->color;
    image->drawing = data->imageType;
    image->fill.method = data->fillMethod;
    image->keepsAspect = data->preserveAspect;
}

void SpriteObjectData::CopyDataFromSpriteReference(const UISpriteAssetReference* reference, SpriteObjectData* data) {
    if (!reference || !data) return;
    data->id = reference->object->name;
    data->spriteReference = reference->asset;
    auto* image = reference->Get<UIImage>();
    // Without an image the record keeps the colour and drawing values that it had before the call.
    if (!image) return;
    data->color = image->color;
    data->imageType = image->drawing;
    data->fillMethod = image->fill.method;
    data->preserveAspect = image->keepsAspect;
}
