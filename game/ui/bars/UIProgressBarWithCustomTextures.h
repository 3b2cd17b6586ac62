#pragma once

#include <vector>

#include "game/ui/bars/UIBandedImage.h"
#include "game/ui/bars/UIProgressBarWithCustomParts.h"

// How the bar looks up to one of its marks. All sprites of a bar have one size and lie in one texture. Spare: no bar is
// of this kind yet.
struct SpritePart {
    Ref<Sprite> sprite;
    float fillAmount = 0;                // where the mark is: 1 is the upper end
    Vec2 uvOffset;                       // from that sprite to the image's own

    bool operator==(const SpritePart&) const = default;
};

// Shows another sprite below each mark.
class UIComplexImage : public UIBandedImage {
 public:
    const std::vector<SpritePart>& SpriteParts() const { return parts; }
    void SetSpriteParts(std::vector<SpritePart> value) { parts = std::move(value), MarkForRebuild(); }

 protected:
    void BuildMesh(Mesh& mesh) override;
    std::vector<float> Cuts() const override;
    Band BandUpTo(float top) override;

 private:
    friend struct Description;
    std::vector<SpritePart> parts;
    size_t lastPart = 1;
};

class UIProgressBarWithCustomTextures : public UIProgressBarWithCustomParts {
 public:
    Ref<UIComplexImage> m_ComplexImage;
    std::vector<SpritePart> m_SpriteParts;
    SpritePart m_FullSpritePart;         // alone, when all is reached

    std::vector<SpritePart>& SpriteParts() { return m_SpriteParts; }
    SpritePart& FullSpritePart() { return m_FullSpritePart; }   // spare
    void CreatePart(int index, int value) override;   // all of them before the first SetData
    void SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) override;
};
