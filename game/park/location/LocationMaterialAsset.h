#pragma once

#include <string>

#include "engine/graphics/Renderer.h"

// Gives a mesh of the park its material from a location's bundle, while it is enabled. Spare: no map has it yet.
class LocationMaterialAsset : public Component {
 public:
    std::string bundleName, materialPath, materialName;
    Ref<Renderer> meshRenderer;

    void WhenEnabled() override;
    void WhenDisabled() override;
};
