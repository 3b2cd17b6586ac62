#include "game/ui/presets/PresetRecords.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetReference.h"

using namespace Presets;

DESCRIBE(RectTransformData) {
    type.Field("anchoredPosition", &RectTransformData::anchoredPosition);
    type.Field("sizeDelta", &RectTransformData::sizeDelta);
    type.Field("anchorMin", &RectTransformData::anchorMin);
    type.Field("anchorMax", &RectTransformData::anchorMax);
    type.Field("pivot", &RectTransformData::pivot);
    type.Field("rotation", &RectTransformData::rotation);
    type.Field("scale", &RectTransformData::scale);
}
DESCRIBE(SpriteObjectData) {
    type.Field("id", &SpriteObjectData::id);
    type.Field("position", &SpriteObjectData::position);
    type.Field("color", &SpriteObjectData::color);
    type.Field("imageType", &SpriteObjectData::imageType);
    type.Field("fillMethod", &SpriteObjectData::fillMethod);
    type.Field("preserveAspect", &SpriteObjectData::preserveAspect);
    type.Field("spriteReference", &SpriteObjectData::spriteReference);
}
DESCRIBE(GiftObjectData) {
    type.Field("id", &GiftObjectData::id);
    type.Field("position", &GiftObjectData::position);
    type.Field("prefabReference", &GiftObjectData::prefabReference);
}

void RectTransformData::CopyRectTranformFromData(UIRect* rect, const RectTransformData* data) {
    if (!rect || !data) return;
    rect->SetAnchoredPosition(data->anchoredPosition);
    rect->SetSizeDelta(data->sizeDelta);
    rect->SetAnchors(data->anchorMin, data->anchorMax);
    rect->SetPivot(data->pivot);
    rect->object->SetRotation(Quat::FromEuler(data->rotation));
    rect->object->SetLocalScale(data->scale);
}

void RectTransformData::CopyDataFromRectTransform(const UIRect* rect, RectTransformData* data) {
    if (!rect || !data) return;
    *data = {rect->AnchoredPosition(), rect->SizeDelta(), rect->AnchorMin(), rect->AnchorMax(), rect->Pivot(), rect->object->Rotation().ToEuler(), rect->object->LocalScale()};
}

void SpriteObjectData::CopySpriteReferenceFromData(UISpriteAssetReference* reference, const SpriteObjectData* data) {
    if (!reference || !data) return;
    reference->object->name = data->id;
    reference->asset = data->spriteReference;
    auto* image = reference->Get<UIImage>();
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
    if (!image) return;
    data->color = image->color;
    data->imageType = image->drawing;
    data->fillMethod = image->fill.method;
    data->preserveAspect = image->keepsAspect;
}
