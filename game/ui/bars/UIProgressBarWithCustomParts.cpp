#include "game/ui/bars/UIProgressBarWithCustomParts.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIProgressBarPart) {
    type.Base<Component>();
    type.Fields<&UIProgressBarPart::m_Info, &UIProgressBarPart::m_Image, &UIProgressBarPart::reference>();
}
DESCRIBE(UIProgressBarWithCustomParts) {
    type.Base<UIProgressBar>();
    type.Fields<&UIProgressBarWithCustomParts::m_MinValue, &UIProgressBarWithCustomParts::m_MaxValue,
                &UIProgressBarWithCustomParts::m_Root, &UIProgressBarWithCustomParts::m_Template>();
}

void UIProgressBarPart::WhenCreated() {
    if (reference) reference->LoadObject();
}
void UIProgressBarPart::SetValue(int value) {
    m_Value = value;
    if (m_Info) m_Info->text = std::to_string(value);
}

void UIProgressBarWithCustomParts::CreatePart(int, int value) {
    if (std::any_of(m_Parts.begin(), m_Parts.end(), [&](auto& part) { return part && part->GetValue() == value; })) return;
    UIProgressBarPart* part = Clone(m_Template.Get(), m_Root);
    part->object->SetActive(true);
    part->object->SetAsLastSibling();
    part->SetValue(value);
    UIRect& rect = UIRect::Of(*part->object);
    rect.SetAnchors({0, PlaceOf(value)}, {1, PlaceOf(value)});
    rect.SetAnchoredPosition({0, 0});
    m_Parts.push_back(part);
}

void UIProgressBarWithCustomParts::SetCurrentValue(float value) {
    if (!_slider || value <= _slider->Min()) return;
    _slider->SetValue(value >= _slider->Max() ? static_cast<float>(m_MaxValue) : value);
}
