#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/platform/GraphicsDevice.h"

class Material;

// A shader on the device, with the places of the values that it takes from a material.
struct Shader {
    struct Value {
        const char* name;
        float otherwise;   // for materials that do not set it
        int uniform = -1;
    };
    std::string name;
    Blend blend = Blend::Normal;
    std::shared_ptr<DeviceShader> program;
    int view = -1, color = -1;
    std::vector<Value> values;
};

// All shaders of the game, by name; each is made when something is first painted with it.
class Shaders {
 public:
    explicit Shaders(GraphicsDevice& device) : device(device) {}

    static bool Exists(std::string_view name);
    const Shader& Find(std::string_view name);   // an unknown one paints as "Sprite"
    void Apply(const Shader& shader, const Material* material, const Matrix& view);

 private:
    const Shader* Make(std::string_view name);

    GraphicsDevice& device;
    std::vector<std::unique_ptr<Shader>> made;
};
