/*
 * Ties a renderer to the screen's list while it is enabled, and decides which of two is drawn
 * first. The screen's Prepare fills in each place; LiesBelow only compares what is stored there.
 */
#include "engine/graphics/Renderer.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/scene/World.h"

DESCRIBE(Renderer) {
    type.Base<Component>();
    type.Fields<&Renderer::material, &Renderer::sortingLayer, &Renderer::sortingOrder>();
}

// A copy of something with a material of its own has one, too.
void Renderer::WhenCreated() {
    if (material && material->isOwn) OwnMaterial();
}

void Renderer::WhenEnabled() {
    group = object->GetAbove<SortingGroup>();
    World::Current().Part<Screen>().Join(this);
    object->TellFamilyChanged();
}

void Renderer::WhenDisabled() {
    World::Current().Part<Screen>().Leave(this);
    object->TellFamilyChanged();
    // Cleared before the event, so that a handler already reads IsVisible as false.
    if (std::exchange(visible, false)) onVisibilityChanged(false);
}

bool Renderer::LiesBelow(const Renderer& a, const Renderer& b) {
    const Place &p = a.place, &q = b.place;
    if (p.layer != q.layer) return p.layer < q.layer;
    if (p.wholeOrder != q.wholeOrder) return p.wholeOrder < q.wholeOrder;
    if (p.wholeDepth != q.wholeDepth) return p.wholeDepth > q.wholeDepth;
    // Two groups alike in all the above would otherwise mix their renderers.
    if (p.whole != q.whole) return p.whole < q.whole;
    if (p.order != q.order) return p.order < q.order;
    if (p.depth != q.depth) return p.depth > q.depth;
    return a.Serial() < b.Serial();
}
