#include "game/ui/bars/UIProgressBarWithGradient.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIGradientImage) {
    type.Base<UIBandedImage>();
    type.Field<&UIGradientImage::gradient>();
}
DESCRIBE(UIProgressBarWithGradient) {
    type.Base<UIProgressBarWithCustomParts>();
    type.Fields<&UIProgressBarWithGradient::m_GradientImage, &UIProgressBarWithGradient::m_ColorKeys>();
}

// --- the image

void UIGradientImage::BuildMesh(Mesh& mesh) {
    lastColor.reset();
    UIBandedImage::BuildMesh(mesh);
}

std::vector<float> UIGradientImage::Cuts() const {
    std::vector<float> cuts;
    for (const ColorKey& key : gradient.colorKeys) cuts.push_back(key.time);
    return cuts;
}

UIBandedImage::Band UIGradientImage::BandUpTo(float top) {
    const auto& keys = gradient.colorKeys;
    if (keys.size() < 2) return {};
    const Color before = lastColor.value_or(keys[0].color);
    Color now = lastColor.value_or(keys[1].color);
    auto found = std::find_if(keys.begin() + 1, keys.end(), [&](auto& key) { return key.time >= top - kSamePlace; });
    if (found != keys.end()) now = found->color;
    lastColor = now;
    return {{}, gradient.mode == GradientMode::Blend ? before : now, now};
}

// --- the bar

void UIProgressBarWithGradient::CreatePart(int index, int value) {
    UIProgressBarWithCustomParts::CreatePart(index, value);
    const auto& keys = m_GradientImage->Colors().colorKeys;
    if (m_ColorKeys.empty() && !keys.empty()) m_ColorKeys.push_back(keys[0]);
    if (index + 1 >= static_cast<int>(keys.size())) return;
    ColorKey key{keys[static_cast<size_t>(index) + 1].color, PlaceOf(value)};
    if (std::find(m_ColorKeys.begin(), m_ColorKeys.end(), key) == m_ColorKeys.end()) m_ColorKeys.push_back(key);
}

void UIProgressBarWithGradient::SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) {
    UIProgressBar::SetData(maxValue, needValue, oldValue, needAnimation, isFull);
    Gradient gradient = m_GradientImage->Colors();
    gradient.colorKeys = m_ColorKeys;
    m_GradientImage->SetColors(std::move(gradient));
}
