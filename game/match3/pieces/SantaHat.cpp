/*
 * Gathers a hat that comes to rest in a basket. CollectibleChip::Step watches for that moment and
 * calls DoCollect once; SantaHat answers with a routine that reports to the goals and removes the
 * hat. Creation caches the hat before handlers hear of it, and destruction tells them before it
 * leaves the cache.
 */
#include "game/match3/pieces/SantaHat.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(CollectibleChip) { type.Base<Chip>(); }
DESCRIBE(SantaHat) { type.Base<CollectibleChip>(); }

void CollectibleChip::Step(float seconds) {
    Chip::Step(seconds);
    if (_collecting || !Collector::Holds(*this)) return;
    // Set before DoCollect because the hat still lies in the basket for 0.1 seconds, and further
    // steps would collect it again.
    _collecting = true;
    DoCollect();
}

void SantaHat::WhenCreated() {
    CollectibleChip::WhenCreated();
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
    EventManager::Notify<IChipEventHandler>([this](IChipEventHandler& handler) { handler.OnCreated(this); });
}
void SantaHat::WhenDestroyed() {
    EventManager::Notify<IChipEventHandler>([this](IChipEventHandler& handler) { handler.OnDestroyed(this); });
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
    CollectibleChip::WhenDestroyed();
}

void SantaHat::DoCollect() { Run(CollectRoutine()); }
Routine SantaHat::CollectRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    co_await Seconds(0.1f);
    // The result is not looked at: the hat goes whether or not a goal took it.
    CollectItemData::Report(id, *object, Constants::SANTA_HAT_COLLECT_EFFECT);
    AudioAssistant::Shot(Constants::JAM_BOTTOM_SOUND);
    ParentRemove();
    Destroy(object);
}
