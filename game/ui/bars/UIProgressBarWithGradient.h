#pragma once

#include <optional>

#include "engine/base/Curve.h"
#include "game/ui/bars/UIBandedImage.h"
#include "game/ui/bars/UIProgressBarWithCustomParts.h"

// Its colours run from the lower edge to the upper one. Spare: no bar is of this kind yet.
class UIGradientImage : public UIBandedImage {
 public:
    const Gradient& Colors() const { return gradient; }
    void SetColors(Gradient value) { gradient = std::move(value), MarkForRebuild(); }

 protected:
    void BuildMesh(Mesh& mesh) override;
    std::vector<float> Cuts() const override;
    Band BandUpTo(float top) override;

 private:
    friend struct Description;
    Gradient gradient;
    std::optional<Color> lastColor;
};

// Reaches another colour at each mark.
class UIProgressBarWithGradient : public UIProgressBarWithCustomParts {
 public:
    Ref<UIGradientImage> m_GradientImage;
    std::vector<ColorKey> m_ColorKeys;

    void CreatePart(int index, int value) override;
    void SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) override;
};
