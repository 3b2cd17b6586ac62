#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/graphics/Texture.h"

struct MaterialFloat {
    std::string name;             // as the shader calls it: "_Progress"
    float value = 0;
};

// How something is painted: a shader (see Shaders.cpp for all) and its values. Whoever holds the same material sees
// every change; for a value of its own, a renderer takes a copy.
class Material : public Asset {
 public:
    std::string shader = "Sprite";
    Color color;                  // times everything painted with it
    Ref<Texture> mainTexture;     // for what brings no texture of its own
    std::vector<MaterialFloat> floats;

    float Float(std::string_view name, float otherwise = 0) const;
    void SetFloat(std::string_view name, float value);

    std::unique_ptr<Material> Copy() const;
    bool isOwn = false;           // one renderer's alone
};

// Makes the material in `slot` the holder's own, at the first call by copying it.
Material& TakeOwn(Ref<Material>& slot, std::unique_ptr<Material>& own);
