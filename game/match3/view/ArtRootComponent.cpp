/*
 * Moves the pictures of a piece to a layer and an order as one. A group writes to its renderers,
 * and a composite passes the call on to its parts, which may be composites themselves. Orders are
 * given from the back of a list to its front, so the first entry ends up highest and is the one
 * that the getters ask.
 */
#include "game/match3/view/ArtRootComponent.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/Renderer.h"

DESCRIBE(ArtRootComponent) { type.Base<Component>(); }
DESCRIBE(ArtRootGroup) {
    type.Base<ArtRootComponent>();
    type.Field<&ArtRootGroup::renderers>();
}
DESCRIBE(ArtRootComposite) {
    type.Base<ArtRootComponent>();
    type.Field<&ArtRootComposite::compositeList>();
    type.Field("defaultLayer", &ArtRootComposite::_defaultLayer);
    type.Field("defaultOrderLayer", &ArtRootComposite::_defaultOrderLayer);
}

// An empty group, or one with mixed layers, stays uninitialized: it is logged here, and GetLayer
// and SetLayer throw later. The order methods work without this check.
void ArtRootGroup::WhenCreated() {
    if (renderers.empty()) return Log::Error("{} ArtRootGroup is empty!", object->name);
    _initialized = std::all_of(renderers.begin(), renderers.end(), [&](auto& renderer) {
        return renderer->sortingLayer == renderers.front()->sortingLayer;
    });
    if (!_initialized) Log::Error("{} ArtRootGroup must have once sortingLayerName!", object->name);
}
void ArtRootGroup::CheckInitialized() const {
    if (!_initialized) throw std::logic_error(fmt::format("{} Fail! Please check log exception!", object->name));
}

std::string ArtRootGroup::GetLayer() const {
    CheckInitialized();
    return renderers.front()->sortingLayer;
}
void ArtRootGroup::SetLayer(const std::string& layer) {
    CheckInitialized();
    for (auto& renderer : renderers) renderer->sortingLayer = layer;
}
int ArtRootGroup::GetOrderLayer() const { return renderers.empty() ? 0 : renderers.front()->sortingOrder; }
void ArtRootGroup::SetOrderLayer(int order) {
    // Order 5 for three renderers gives the last 5, the middle one 6 and the first 7.
    // GetOrderLayer then returns 7, the top, and not the 5 that was set.
    for (size_t i = renderers.size(); i-- > 0;) renderers[i]->sortingOrder = order++;
}

std::string ArtRootComposite::GetLayer() const {
    return compositeList.empty() ? _defaultLayer : compositeList.front()->GetLayer();
}
void ArtRootComposite::SetLayer(const std::string& layer) {
    // Kept even when there are parts, so that GetLayer has an answer whenever the list is empty.
    _defaultLayer = layer;
    for (auto& part : compositeList) part->SetLayer(layer);
}
int ArtRootComposite::GetOrderLayer() const {
    return compositeList.empty() ? _defaultOrderLayer : compositeList.front()->GetOrderLayer();
}
void ArtRootComposite::SetOrderLayer(int order) {
    _defaultOrderLayer = order;
    for (size_t i = compositeList.size(); i-- > 0;) {
        compositeList[i]->SetOrderLayer(order);
        // Each part starts just above the top of the one behind it, so GetOrderLayer of a part has
        // to report its highest order. With order 5, a last group of two takes 5 and 6, and a
        // group of three before it takes 7 to 9.
        order = compositeList[i]->GetOrderLayer() + 1;
    }
}
