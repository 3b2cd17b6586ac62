#pragma once

#include <string>

#include "engine/graphics/Renderer.h"

// Brings the material of a character's drawing from a bundle, when it is first shown. Spare: no character has it yet.
class CharacterMaterialAsset : public Component {
 public:
    Ref<Renderer> meshRenderer;
    std::string bundleName, materialPath, materialGUID;
    void WhenEnabled() override;

 private:
    Ref<Material> m_material;
};
