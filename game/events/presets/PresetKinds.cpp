#include "game/events/presets/PresetKinds.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetReference.h"
#include "game/core/InstantiateExtension.h"
#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/events/UIProgressLine.h"

using namespace Presets;

DESCRIBE(BackPresetData) {
    type.Base<PresetData>();
    type.Fields<&BackPresetData::back, &BackPresetData::decorItems>();
}
DESCRIBE(ButtonPresetData) {
    type.Base<PresetData>();
    type.Field<&ButtonPresetData::data>();
}
DESCRIBE(GiftsPresetData) {
    type.Base<PresetData>();
    type.Field<&GiftsPresetData::giftItems>();
}
DESCRIBE(TitlePresetData) {
    type.Base<PresetData>();
    type.Field<&TitlePresetData::decorItems>();
}
DESCRIBE(LinePrimitivePresetData) {
    type.Base<PresetData>();
    type.Fields<&LinePrimitivePresetData::keyColor, &LinePrimitivePresetData::backGradient,
                &LinePrimitivePresetData::lineThikness, &LinePrimitivePresetData::lineCaps,
                &LinePrimitivePresetData::joinType, &LinePrimitivePresetData::bezierMode,
                &LinePrimitivePresetData::positions, &LinePrimitivePresetData::stageElementData,
                &LinePrimitivePresetData::primitiveReference>();
}
DESCRIBE(UIBackPreset) {
    type.Base<UIPreset>();
    type.Fields<&UIBackPreset::backAssetReference, &UIBackPreset::decorItemTemplate>();
}
DESCRIBE(UIButtonPreset) {
    type.Base<UIPreset>();
    type.Field<&UIButtonPreset::spriteReference>();
}
DESCRIBE(UITitlePreset) {
    type.Base<UIPreset>();
    type.Fields<&UITitlePreset::textAssetReferences, &UITitlePreset::decorItemReferenceTemplate>();
}
DESCRIBE(UILinePreset) {
    type.Base<UIPreset>();
    type.Fields<&UILinePreset::line, &UILinePreset::lineReference, &UILinePreset::stageElementReference>();
}
DESCRIBE(UIGiftsPreset) { type.Base<UIPreset>(); }

static void Show(UISpriteAssetReference* reference, const SpriteObjectData& data) {
    if (!reference) return;
    SpriteObjectData::CopySpriteReferenceFromData(reference, &data);
    RectTransformData::CopyRectTranformFromData(reference->Get<UIRect>(), &data.position);
    reference->LoadObject();
}

void DecorItems::Add(const std::vector<SpriteObjectData>& records, UISpriteAssetReference* original, UIRect* root) {
    if (!original || !root) return;
    for (const SpriteObjectData& record : records) {
        UIRect* copy = InstantiateExtension::InstantiateClone(original->Get<UIRect>(), root, Sibling::SetAsLastSibling, true);
        items.push_back(copy->Get<UISpriteAssetReference>());
        Show(items.back(), record);
    }
}

void DecorItems::Clear() {
    for (auto& item : items)
        if (item) DestroyNow(item->object);
    items.clear();
}

void UIBackPreset::Set() {
    Show(backAssetReference, data->back);
    decorItems.Add(data->decorItems, decorItemTemplate, root);
}
void UIBackPreset::Clear() {
    decorItems.Clear();
    data = nullptr;
}

void UIButtonPreset::Set() { Show(spriteReference, data->data); }
void UIButtonPreset::Clear() {
    if (spriteReference) spriteReference->Clear();
    data = nullptr;
}

void UITitlePreset::Set() {
    for (auto& text : textAssetReferences) text->LoadObject();
    decorItems.Add(data->decorItems, decorItemReferenceTemplate, root);
}
void UITitlePreset::Clear() {
    decorItems.Clear();
    data = nullptr;
}

void UILinePreset::Set() {
    UILine* drawn = line && line->layout ? line->layout->lineRenderer.Get() : nullptr;
    if (line) line->keyColor = data->keyColor;
    if (drawn) {
        drawn->thickness = data->lineThikness;
        drawn->smoothing = data->bezierMode;
        drawn->caps = data->lineCaps ? LineCaps::Round : LineCaps::None;
        drawn->join = data->joinType;
        drawn->points = data->positions;
    }
    if (lineReference) {
        lineReference->asset = data->primitiveReference;
        lineReference->LoadObject();
    }
    Show(stageElementReference, data->stageElementData);
}
void UILinePreset::Clear() {
    if (lineReference) {
        if (auto* drawn = lineReference->Get<UILine>()) drawn->points.clear();
        lineReference->Clear();
    }
    if (stageElementReference) stageElementReference->Clear();
    data = nullptr;
}

void UIGiftsPreset::Set() {
    for (GiftObjectData& record : data->giftItems) {
        auto* original = record.GetPrefab<UIAnimatedGiftList>();
        if (!original || !root) continue;
        UIAnimatedGiftList* gift = Clone(original, root->object);
        RectTransformData::CopyRectTranformFromData(gift->Get<UIRect>(), &record.position);
        gift->object->name = record.id;
        gifts.push_back(gift);
    }
}

Routine UIGiftsPreset::ClearRoutine() {
    m_IsReady = false;
    co_await Until([this] { return std::none_of(gifts.begin(), gifts.end(), [](auto& gift) { return gift && gift->IsPlaying(); }); });
    for (auto& gift : gifts)
        if (gift) DestroyNow(gift->object);
    gifts.clear();
    data = nullptr;
    m_IsReady = true;
}
