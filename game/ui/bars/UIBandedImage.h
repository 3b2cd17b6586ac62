#pragma once

#include <vector>

#include "engine/ui/UIImage.h"

// An image cut into bands from its lower edge up, each with a look of its own. Spare: no bar has it yet.
class UIBandedImage : public UIImage {
 protected:
    struct Band {
        Vec2 uvOffset;             // taken from the picture's own place in its texture
        Color bottom, top;
    };
    virtual std::vector<float> Cuts() const = 0;   // where bands end: 0 the lower edge, 1 the upper
    virtual Band BandUpTo(float top) = 0;          // asked from the lowest to the highest
    void BuildMesh(Mesh& mesh) override;
};
