/*
 * Announces special chips as they come and go, and gives them a common end. WhenCreated caches the
 * chip on the board before it notifies handlers, and WhenDestroyed notifies them before it takes
 * the chip out, so with a board present they hear of it while it is cached.
 */
#include "game/match3/pieces/GoalChip.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/EventManager.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(GoalChip) { type.Base<Chip>(); }

void GoalChip::WhenCreated() {
    Chip::WhenCreated();
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
    EventManager::Notify<IChipEventHandler>([this](IChipEventHandler& handler) { handler.OnCreated(this); });
}
void GoalChip::WhenDestroyed() {
    EventManager::Notify<IChipEventHandler>([this](IChipEventHandler& handler) { handler.OnDestroyed(this); });
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
    Chip::WhenDestroyed();
}

Routine GoalChip::Leave(bool isCounted) {
    if (!isCounted) {
        AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
        // Without animations, or when PlayDestroyAnimation returns false, nothing is awaited and
        // the chip goes right after the sound.
        if (animations && animations->PlayDestroyAnimation(animController)) co_await Until([this] { return !animController->IsPlaying(); });
    }
    ParentRemove();
    Destroy(object);
}
