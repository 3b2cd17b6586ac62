#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/graphics/Texture.h"

// How something is painted: a shader (see Shaders.cpp for all) and its values by name. Whoever holds the same material
// sees every change; for a value of its own, a renderer takes a copy.
class Material : public Asset {
 public:
    std::string shader = "Sprite";
    Color color;                  // times everything painted with it
    Ref<Texture> mainTexture;     // for what brings no texture of its own; "_MainTex" is another name for it

    float Float(std::string_view name, float otherwise = 0) const;
    void SetFloat(std::string_view name, float value);
    Color ColorOf(std::string_view name, Color otherwise = {}) const;
    void SetColor(std::string_view name, Color value);
    Texture* TextureOf(std::string_view name) const;
    void SetTexture(std::string_view name, Texture* value);

    std::unique_ptr<Material> Copy() const;
    bool isOwn = false;           // one renderer's alone

    struct FloatValue {
        std::string name;
        float value = 0;
    };
    struct ColorValue {
        std::string name;
        Color value;
    };
    struct TextureValue {
        std::string name;
        Ref<Texture> value;
    };

 private:
    friend struct Description;
    std::vector<FloatValue> floats;
    std::vector<ColorValue> colors;
    std::vector<TextureValue> textures;
};

// Makes the material in `slot` the holder's own, at the first call by copying it.
Material& TakeOwn(Ref<Material>& slot, std::unique_ptr<Material>& own);
