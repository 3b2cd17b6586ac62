/*
 * Gives all pictures of a horizontal group the same layer and the same order. Null entries are
 * skipped when writing; when reading, only the first entry counts.
 */
#include "game/match3/view/ArtRootKinds.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Renderer.h"

DESCRIBE(ArtRootHorizontalGroup) {
    type.Base<ArtRootComponent>();
    type.Field<&ArtRootHorizontalGroup::renderers>();
}
DESCRIBE(ArtRootDummy) { type.Base<ArtRootComponent>(); }

// If the first entry is null, the default is returned even when later ones exist.
std::string ArtRootHorizontalGroup::GetLayer() const { return renderers.empty() || !renderers[0] ? "Default" : renderers[0]->sortingLayer; }
int ArtRootHorizontalGroup::GetOrderLayer() const { return renderers.empty() || !renderers[0] ? 0 : renderers[0]->sortingOrder; }

void ArtRootHorizontalGroup::SetLayer(const std::string& layer) {
    for (auto& each : renderers)
        if (each) each->sortingLayer = layer;
}
// The order is not counted up as in ArtRootGroup, since pictures side by side need no ranking.
void ArtRootHorizontalGroup::SetOrderLayer(int order) {
    for (auto& each : renderers)
        if (each) each->sortingOrder = order;
}
