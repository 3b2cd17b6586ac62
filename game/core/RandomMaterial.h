#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"

// Gives a picture one of several materials, another one each time it appears. Spare: no template has it yet.
class RandomMaterial : public Component {
 public:
    bool autoStart = true;
    Ref<Renderer> renderer;
    std::vector<Ref<Material>> objects;

    void WhenEnabled() override;
    void SetRandom();
};
