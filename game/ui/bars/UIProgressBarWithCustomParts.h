#pragma once

#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/content/bundles/AssetReference.h"
#include "game/ui/bars/UIProgressBar.h"

// A mark beside a bar, with its number. Spare: no bar is of this kind yet.
class UIProgressBarPart : public Component {
 public:
    Ref<UIText> m_Info;
    Ref<UIImage> m_Image;
    Ref<UISpriteAssetReference> reference;   // the picture, when it comes from a bundle

    virtual int GetValue() const { return m_Value; }
    virtual void SetValue(int value);
    UIImage* Image() const { return m_Image; }

    void WhenCreated() override;

 private:
    int m_Value = 0;
};

// An upright bar with marks at chosen values. The window that owns it sets the largest value before it adds them.
class UIProgressBarWithCustomParts : public UIProgressBar {
 public:
    int m_MinValue = 0, m_MaxValue = 0;
    Ref<SceneObject> m_Root;                 // receives the marks
    Ref<UIProgressBarPart> m_Template;

    virtual void CreatePart(int index, int value);   // one for each value
    int MinValue() const { return m_MinValue; }   // spare
    void SetMinValue(int value) { m_MinValue = value; }   // spare
    int MaxValue() const { return m_MaxValue; }   // spare
    void SetMaxValue(int value) { m_MaxValue = value; }   // spare
    float CurrentValue() const { return _slider ? _slider->Value() : 0; }   // spare
    void SetCurrentValue(float value);   // spare

 protected:
    float PlaceOf(int value) const { return m_MaxValue ? static_cast<float>(value) / static_cast<float>(m_MaxValue) : 0; }   // 0 to 1

    std::vector<Ref<UIProgressBarPart>> m_Parts;
};
