/*
 * Runs a crate that may hold another chip. Blasts and neighbouring matches reach Attack, which
 * takes one level per event; at zero the crate reports to the goals and SpawnContent puts the held
 * chip into the cell that the crate stood in. BlockContainer shrinks and switches off the chip on
 * the way in and undoes that on the way out. The crate is in the board's cache from its creation
 * to its destruction.
 */
#include "game/match3/pieces/crate/BlockChip.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/ArtRootComponent.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(BlockContainer) {
    type.Base<Component>();
    type.Field("artRoot", &BlockContainer::_artRoot);
    type.Field("contentScale", &BlockContainer::_contentScale);
}
DESCRIBE(BlockChip) {
    type.Base<Chip>();
    type.Field("skinRenderer", &BlockChip::_skinRenderer);
    type.Field("skinResource", &BlockChip::_skinResource);
    type.Field("container", &BlockChip::_container);
}

// --- what is inside

void BlockContainer::OnInsertHandler(Chip* chip) {
    // The chip loses its focus while its object is still active; extraction goes the other way and
    // focuses it after it is active again.
    chip->OnUnfocused();
    if (_artRoot) _artRoot->compositeList.push_back(chip->artRootComponent);
    _cacheContentScale = chip->object->LocalScale();
    // Both the current scale and defScale are saved, and defScale is replaced so that a reset to
    // the default keeps the small size. There is room for the values of one chip, so a second
    // insert before the extract would overwrite them.
    _cacheContentDefScale = std::exchange(chip->defScale, _contentScale);
    chip->object->SetLocalScale(_contentScale);
    chip->object->SetActive(false);
}
void BlockContainer::OnExtractHandler(Chip* chip) {
    if (_artRoot) std::erase(_artRoot->compositeList, chip->artRootComponent);
    // Restores what OnInsertHandler saved, so it relies on that having run for this same chip.
    chip->object->SetLocalScale(_cacheContentScale);
    chip->defScale = _cacheContentDefScale;
    chip->object->SetActive(true);
    chip->OnFocused();
}

Chip* BlockChip::Content() const { return _container ? _container->Content() : nullptr; }

// --- the crate

void BlockChip::WhenCreated() {
    Chip::WhenCreated();
    // The board may be missing here, and also in WhenDestroyed, so both look before they use it.
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
}
void BlockChip::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
    Chip::WhenDestroyed();
}

void BlockChip::ReadCell(const CellData& cell) { SetPower(cell.boxLevel); }
void BlockChip::SetPower(int power) {
    // Levels start at 1 and sprites at 0. With three sprites a power of 5 becomes 3 and shows
    // index 2. The sprite list must not be empty, since clamp needs an upper bound of at least 1.
    _power = std::clamp(power, 1, static_cast<int>(_skinResource->sprites.size()));
    ShowPower();
}
void BlockChip::ShowPower() { _skinRenderer->sprite = _skinResource->GetSprite(_power - 1); }

void BlockChip::Attack() {
    // Several hits within one event count cost one level, because the count is noted at the first.
    // A crate at level 2 thus needs two separate events.
    if (_eventCountBorn >= SessionAssistant::EventCount() || !SessionAssistant::IsPlaying()) return;
    _eventCountBorn = SessionAssistant::EventCount();
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
    PoolManager::Show(Constants::BLOCK_CRUSH_EFFECT, object->Position());
    if (--_power > 0) {
        AnimationExtension::PlayAnimation(animController, Constants::BLOCK_CRUSH_ANIM);
        return ShowPower();
    }
    CollectItemData::Report(Constants::Block, *object, Constants::BLOCK_COLLECT_EFFECT);
    SpawnContent();
}

void BlockChip::SpawnContent() {
    // The chip is taken out and the slot noted before the crate is destroyed, because destroying
    // the crate takes along whatever is still inside.
    Chip* content = _container ? _container->Extract() : nullptr;
    Ref<Slot> slot = parentSlot ? parentSlot->slot : nullptr;
    DestroyChip(true);
    // The held chip takes over the cell, so the crate neither clears the slot nor tells the
    // listeners. OnBlockDestroy is sent just for a crate that leaves its cell empty or has no
    // slot.
    if (content && slot) return slot->SetChip(content);
    ParentRemove();
    EventManager::Notify<IBlockDestroyEventHandler>([&](IBlockDestroyEventHandler& handler) { handler.OnBlockDestroy(slot); });
}

void BlockChip::DestroyChip(bool notify) {
    Chip::DestroyChip(notify);
    // A crate without a slot has no place on the board's plan, so there is no entry to clear.
    if (parentSlot) FieldAssistant::main->field->blocks(X(), Y()) = 0;
    Destroy(object);
}
