#include "engine/graphics/Material.h"

#include "engine/base/Describe.h"

DESCRIBE(Material::FloatValue) {
    type.Name("Material+Float");
    type.Field("name", &Material::FloatValue::name);
    type.Field("value", &Material::FloatValue::value);
}
DESCRIBE(Material::ColorValue) {
    type.Name("Material+Color");
    type.Field("name", &Material::ColorValue::name);
    type.Field("value", &Material::ColorValue::value);
}
DESCRIBE(Material::TextureValue) {
    type.Name("Material+Texture");
    type.Field("name", &Material::TextureValue::name);
    type.Field("value", &Material::TextureValue::value);
}
DESCRIBE(Material) {
    type.Field("shader", &Material::shader);
    type.Field("color", &Material::color);
    type.Field("mainTexture", &Material::mainTexture);
    type.Field("floats", &Material::floats);
    type.Field("colors", &Material::colors);
    type.Field("textures", &Material::textures);
}

template <class Values>
static auto* Find(Values& values, std::string_view name) {
    for (auto& value : values)
        if (value.name == name) return &value.value;
    return static_cast<decltype(&values.front().value)>(nullptr);
}
template <class Values, class Value>
static void Set(Values& values, std::string_view name, Value value) {
    if (auto* known = Find(values, name)) *known = value;
    else values.push_back({std::string(name), value});
}

float Material::Float(std::string_view name, float otherwise) const {
    const float* value = Find(floats, name);
    return value ? *value : otherwise;
}
void Material::SetFloat(std::string_view name, float value) { Set(floats, name, value); }

Color Material::ColorOf(std::string_view name, Color otherwise) const {
    const Color* value = Find(colors, name);
    return value ? *value : otherwise;
}
void Material::SetColor(std::string_view name, Color value) { Set(colors, name, value); }

Texture* Material::TextureOf(std::string_view name) const {
    if (name == "_MainTex") return mainTexture;
    const Ref<Texture>* value = Find(textures, name);
    return value ? value->Get() : nullptr;
}
void Material::SetTexture(std::string_view name, Texture* value) {
    if (name == "_MainTex") mainTexture = value;
    else Set(textures, name, value);
}

std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>();
    copy->name = name;
    copy->bundle = bundle;
    copy->path = path;
    copy->shader = shader;
    copy->color = color;
    copy->mainTexture = mainTexture;
    copy->floats = floats;
    copy->colors = colors;
    copy->textures = textures;
    return copy;
}

Material& TakeOwn(Ref<Material>& slot, std::unique_ptr<Material>& own) {
    if (own && slot.Get() == own.get()) return *own;
    own = slot ? slot->Copy() : std::make_unique<Material>();
    own->isOwn = true;
    slot = own.get();
    return *own;
}
