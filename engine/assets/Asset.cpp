/*
 * Describes the asset types to the type system and turns a scene asset into fresh objects for the
 * world.
 */
#include "engine/assets/Asset.h"

#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Describe.h"

DESCRIBE(Asset) {}
DESCRIBE(TextAsset) {
    type.Base<Asset>();
    type.Field<&TextAsset::text>();
}
DESCRIBE(Template) { type.Base<Asset>(); }
DESCRIBE(SceneAsset) {
    type.Name("Scene");
    type.Base<Asset>();
}

Asset::~Asset() = default;

std::vector<std::unique_ptr<SceneObject>> SceneAsset::MakeObjects() const {
    std::unique_ptr<SceneObject> copy = root->CopyOutside();
    std::vector<std::unique_ptr<SceneObject>> objects;
    // Walks over a copy of the list, since taking a child from its parent changes the list itself.
    for (SceneObject* object : std::vector(copy->Children())) {
        object->SetParent(nullptr, Keep::LocalPlace);
        objects.emplace_back(object);
    }
    return objects;
}
