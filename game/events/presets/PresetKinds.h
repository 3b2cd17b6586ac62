#pragma once

#include "engine/base/Curve.h"
#include "engine/ui/UILine.h"
#include "game/events/presets/PresetRecords.h"
#include "game/events/presets/UIPresetManager.h"

class UIAnimatedGiftList;
class UIPrimitiveAssetReference;
class UIProgressLine;
class UIRunelineAssetRef;

// What a look can change of a screen: each kind of data with the target that wears it. Data are shared settings; a
// target only reads them. The Endless Road changes its backdrop; the other kinds are spare.
namespace Presets {

struct BackPresetData : PresetData {
    SpriteObjectData back;
    std::vector<SpriteObjectData> decorItems;
};
struct ButtonPresetData : PresetData {
    SpriteObjectData data;
};
struct GiftsPresetData : PresetData {
    std::vector<GiftObjectData> giftItems;
};
struct TitlePresetData : PresetData {
    std::vector<SpriteObjectData> decorItems;
};
// The way of an event, and the mark of the stage on it.
struct LinePrimitivePresetData : PresetData {
    Color keyColor;
    Gradient backGradient;
    float lineThikness = 40;
    bool lineCaps = true;
    LineJoin joinType = LineJoin::Miter;
    PathKind bezierMode = PathKind::CatmullRom;
    std::vector<Vec2> positions;
    SpriteObjectData stageElementData;
    AssetBundleSprite primitiveReference;
};

// Keeps its data from Init to the end of its clearing.
template <class Data>
class PresetOf : public UIPreset {
 public:
    void Init(PresetData& given) override { data = &dynamic_cast<Data&>(given); }

 protected:
    Ref<Data> data;
};

// Pictures that a look adds to a screen, copied from a template.
class DecorItems {
 public:
    void Add(const std::vector<SpriteObjectData>& records, UISpriteAssetReference* original, UIRect* root);
    void Clear();

 private:
    std::vector<Ref<UISpriteAssetReference>> items;
};

class UIBackPreset : public PresetOf<BackPresetData> {
 public:
    Ref<UISpriteAssetReference> backAssetReference, decorItemTemplate;
    void Set() override;
    void Clear() override;               // the backdrop stays until the next one comes

 private:
    DecorItems decorItems;
};

class UIButtonPreset : public PresetOf<ButtonPresetData> {
 public:
    Ref<UISpriteAssetReference> spriteReference;
    void Set() override;
    void Clear() override;
};

class UITitlePreset : public PresetOf<TitlePresetData> {
 public:
    std::vector<Ref<UIRunelineAssetRef>> textAssetReferences;
    Ref<UISpriteAssetReference> decorItemReferenceTemplate;
    void Set() override;
    void Clear() override;

 private:
    DecorItems decorItems;
};

class UILinePreset : public PresetOf<LinePrimitivePresetData> {
 public:
    Ref<UIProgressLine> line;
    Ref<UIPrimitiveAssetReference> lineReference;
    Ref<UISpriteAssetReference> stageElementReference;
    void Set() override;
    void Clear() override;
};

// Ready once it has been cleared: presents that are just being opened are waited for.
class UIGiftsPreset : public PresetOf<GiftsPresetData> {
 public:
    std::vector<Ref<UIAnimatedGiftList>> gifts;
    bool IsReady() const override { return m_IsReady; }
    void Set() override;
    Routine ClearRoutine() override;

 private:
    bool m_IsReady = false;
};

}   // namespace Presets
