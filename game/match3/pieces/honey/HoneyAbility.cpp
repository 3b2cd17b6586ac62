/*
 * Keeps honey in step with what the board knows of it: the cache of items, the honey map of the
 * field and the edges of the honeys around. Initialize enters it in the cache and OnFocused marks
 * the map. Attack takes both back, removes the layer and lets the neighbours draw their edges
 * anew. Touches are handed to the visitor.
 */
#include "game/match3/pieces/honey/HoneyAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/BorderedTile.h"
#include "game/match3/view/ArtRootComponent.h"

using Match3Engine::Constants;
using namespace Match3Engine::Core::EventSystem;

DESCRIBE(HoneyAbility) {
    type.Base<Ability>();
    type.Field("border", &HoneyAbility::_border);
    type.Field("artRoot", &HoneyAbility::_artRoot);
}

void HoneyAbility::Initialize() {
    FieldAssistant::main->CacheItem(this);
    // The honeys around were drawn with an edge towards this cell, which they must now lose.
    if (const Slot* slot = FieldAssistant::main->GetSlot(X(), Y())) UpdateNearHoney(*slot);
}
void HoneyAbility::WhenDestroyed() {
    // Honey may also go without a blow. After a blow this is the second removal, so the cache has
    // to bear one for an item that it no longer holds.
    if (FieldAssistant::main) FieldAssistant::main->RemoveCachedItem(this);
}

void HoneyAbility::OnFocused() {
    FieldAssistant::main->field->honey(X(), Y()) = 1;
    UpdateBorder();
}

// --- its look

int HoneyAbility::GetLayer() const { return _artRoot->GetOrderLayer(); }
void HoneyAbility::SetLayer(int layer) { _artRoot->SetOrderLayer(layer); }

void HoneyAbility::UpdateBorder() {
    _border->DetectBorders(X(), Y(), [](int x, int y) {
        const Slot* near = FieldAssistant::main->GetSlot(x, y);
        return !near || !near->GetAbility<HoneyAbility>();
    });
}
void HoneyAbility::UpdateNearHoney(const Slot& slot) {
    for (auto [key, offset] : Utils::DirMap) {
        const Slot* near = FieldAssistant::main->GetSlot(slot.x + offset.x, slot.y + offset.y);
        if (auto* honey = near ? near->GetAbility<HoneyAbility>() : nullptr) honey->UpdateBorder();
    }
}

// --- hits and touches

void HoneyAbility::Attack(Interact::Explosion type) {
    // Handlers are told first, while the honey still has its layer and its place in the cache.
    EventManager::Notify<IHoneyEventHandler>([&](IHoneyEventHandler& handler) { handler.OnHoneyDestroy(this, type); });
    ContentAssistant::main->GetItem(Constants::HONEY_CRUSH_EFFECT, object->Position());
    FieldAssistant::main->field->honey(X(), Y()) = 0;
    // Not left to WhenDestroyed: whoever asks the cache from here on must not count this honey.
    FieldAssistant::main->RemoveCachedItem(this);
    CollectItemData::Report(Constants::Honey, *object, Constants::HONEY_COLLECT_EFFECT);
    // The slot is looked up while the honey still has its coordinates; after RemoveLayer nothing
    // of this object is used.
    const Slot* slot = FieldAssistant::main->GetSlot(X(), Y());
    FieldAssistant::RemoveLayer(*this);
    // This has to follow RemoveLayer, since the neighbours look for honey in this slot to decide
    // on their edges.
    if (slot) UpdateNearHoney(*slot);
}

bool HoneyAbility::OnClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
bool HoneyAbility::OnSwap(IHandlerVisitor& visitor, Side swapSide) {
    visitor.OnSwap(this, swapSide);
    return true;
}
