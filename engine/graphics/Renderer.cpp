#include "engine/graphics/Renderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/scene/World.h"

DESCRIBE(Renderer) {
    type.Base<Component>();
    type.Field("material", &Renderer::material);
    type.Field("sortingLayer", &Renderer::sortingLayer);
    type.Field("sortingOrder", &Renderer::sortingOrder);
}

// A copy of something with a material of its own has one, too.
void Renderer::WhenCreated() {
    if (material && material->isOwn) OwnMaterial();
}

void Renderer::WhenEnabled() {
    group = object->GetAbove<SortingGroup>();
    World::Current().Part<Screen>().Join(this);
}

void Renderer::WhenDisabled() {
    World::Current().Part<Screen>().Leave(this);
    if (std::exchange(visible, false)) onVisibilityChanged(false);
}
