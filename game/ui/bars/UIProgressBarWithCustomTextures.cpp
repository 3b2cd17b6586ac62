#include "game/ui/bars/UIProgressBarWithCustomTextures.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(SpritePart) {
    type.Fields<&SpritePart::sprite, &SpritePart::fillAmount, &SpritePart::uvOffset>();
}
DESCRIBE(UIComplexImage) {
    type.Base<UIBandedImage>();
    type.Field("spriteParts", &UIComplexImage::parts);
}
DESCRIBE(UIProgressBarWithCustomTextures) {
    type.Base<UIProgressBarWithCustomParts>();
    type.Fields<&UIProgressBarWithCustomTextures::m_ComplexImage, &UIProgressBarWithCustomTextures::m_SpriteParts,
                &UIProgressBarWithCustomTextures::m_FullSpritePart>();
}

static bool IsIn(const std::vector<SpritePart>& parts, const SpritePart& part) { return std::find(parts.begin(), parts.end(), part) != parts.end(); }

// --- the image. Its own sprite is part 0, and no band shows that one.

void UIComplexImage::BuildMesh(Mesh& mesh) {
    if (SpritePart own{sprite, 0, {}}; !IsIn(parts, own)) parts.insert(parts.begin(), own);
    const Rect mine = sprite ? sprite->OuterUV() : Rect();
    for (SpritePart& part : parts)   // rows of a texture count downwards, places of a sprite upwards
        if (part.sprite) part.uvOffset = {mine.x - part.sprite->OuterUV().x, part.sprite->OuterUV().y - mine.y};
    lastPart = 1;
    UIBandedImage::BuildMesh(mesh);
}

std::vector<float> UIComplexImage::Cuts() const {
    std::vector<float> cuts;
    for (const SpritePart& part : parts) cuts.push_back(part.fillAmount);
    return cuts;
}

UIBandedImage::Band UIComplexImage::BandUpTo(float top) {
    for (size_t i = 1; i < parts.size(); ++i)
        if (parts[i].fillAmount >= top - kSamePlace) {
            lastPart = i;
            break;
        }
    return {lastPart < parts.size() ? parts[lastPart].uvOffset : Vec2(), {}, {}};
}

// --- the bar

void UIProgressBarWithCustomTextures::CreatePart(int index, int value) {
    UIProgressBarWithCustomParts::CreatePart(index, value);
    const auto& looks = m_ComplexImage->SpriteParts();
    if (index + 1 >= static_cast<int>(looks.size())) return;
    SpritePart part{looks[static_cast<size_t>(index) + 1].sprite, PlaceOf(value), {}};
    if (!IsIn(m_SpriteParts, part)) m_SpriteParts.push_back(part);
}

void UIProgressBarWithCustomTextures::SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) {
    UIProgressBar::SetData(maxValue, needValue, oldValue, needAnimation, isFull);
    m_ComplexImage->SetSpriteParts(isFull ? std::vector{m_FullSpritePart} : m_SpriteParts);
    if (m_Parts.size() >= 2 && m_Parts.back() && m_Parts.back()->Image()) m_Parts.back()->Image()->SetEnabled(false);
}
