/*
 * Keeps a material's named numbers and makes private copies of materials, so that changing one
 * user's look leaves the shared one alone.
 */
#include "engine/graphics/Material.h"

#include "engine/base/Describe.h"

DESCRIBE(MaterialFloat) {
    type.Fields<&MaterialFloat::name, &MaterialFloat::value>();
}
DESCRIBE(Material) {
    type.Base<Asset>();
    type.Fields<&Material::shader, &Material::color, &Material::mainTexture, &Material::floats>();
}

float Material::Float(std::string_view name, float otherwise) const {
    for (const MaterialFloat& known : floats)
        if (known.name == name) return known.value;
    return otherwise;
}

void Material::SetFloat(std::string_view name, float value) {
    // The first entry of a name wins, as in Float, so both meet the same one.
    for (MaterialFloat& known : floats)
        if (known.name == name) return void(known.value = value);
    floats.push_back({std::string(name), value});
}

std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>();
    copy->name = name;
    copy->bundle = bundle;
    copy->path = path;
    CopyFields(*FindType(typeid(Material)), this, copy.get());
    return copy;
}

Material& TakeOwn(Ref<Material>& slot, std::unique_ptr<Material>& own) {
    // Later calls find the slot already on its own copy. If the slot was pointed elsewhere, that
    // material is copied and the old copy goes; an empty slot gets a default one.
    if (own && slot.Get() == own.get()) return *own;
    own = slot ? slot->Copy() : std::make_unique<Material>();
    own->isOwn = true;
    slot = own.get();
    return *own;
}
