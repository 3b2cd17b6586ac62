#include "game/match3/powerups/Bomb.h"

#include <algorithm>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/powerups/MapExplosion.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/ChipAnimations.h"
#include "game/match3/view/FieldCamera.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;
using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(Bomb) {
    type.Base<Chip>();
    type.Fields<&Bomb::Radius, &Bomb::Energy>();
    type.Field("fuse", &Bomb::_fuse);
}

void Bomb::WhenCreated() {
    Chip::WhenCreated();
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->CacheItem(this);
    AudioAssistant::Shot(Constants::BOMB_CREATE_SOUND);
    Radius = std::clamp(Radius, 0, Constants::BOMB_MAX_RADIUS);
    _explosion = std::make_shared<MapExplosion>(Constants::GetExplosionMap(Radius), &Constants::GetImpulseMap(Radius),
                                                Interact::Explosion::Fire);
    if (!animations) return;
    animations->PlayAppearAnimation(animController);
    animations->PlayIdleAnimation(animController, Start::Queued);
}
void Bomb::WhenDestroyed() {
    Chip::WhenDestroyed();
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->RemoveCachedItem(this);
}

// --- covered or not

void Bomb::ShowFuse() {
    if (_fuse) _fuse->SetActive(true);
}
void Bomb::HideFuse() {
    if (_fuse) _fuse->SetActive(false);
}
void Bomb::DoFocused() {
    ShowFuse();
    if (animations) animations->PlayIdleAnimation(animController);
    Chip::DoFocused();
}
void Bomb::DoUnocused() {
    HideFuse();
    if (animController) animController->Stop();
    if (artRoot) artRoot->SetLocalScale({1, 1, 1});   // it may just have begun to appear
    Chip::DoUnocused();
}

// Blasts hardly move it. Thrown across the board like a fruit, it would be seen to go off where it hits nothing.
float Bomb::PlayImpulse(Vec3 direction, float force, float duration) {
    return Chip::PlayImpulse(direction, std::min(force, 0.1f), duration);
}

// --- set off

void Bomb::DestroyChip(bool) { Explode(); }
bool Bomb::DoClick(IHandlerVisitor& visitor) {
    if (!LockDoubleTapForBomb.Get() && !_explodeProcessing) visitor.OnClick(this);
    return true;
}

void Bomb::Explode() {
    if (std::exchange(_explodeProcessing, true)) return;
    Run(ExplodeRoutine());
}
void Bomb::SetExplosion(std::shared_ptr<IExplosion> explosion) { _explosion = std::move(explosion); }

Routine Bomb::ExplodeRoutine() {
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate);
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    matching = true;
    if (animations) animations->PlayDestroyAnimation(animController);
    DoCrushEffect();
    DoBlotEffect();
    AudioAssistant::Shot(Constants::BombCrushSounds.at(static_cast<size_t>(Radius)));
    if (FieldCamera* view = FieldCamera::Instance()) view->Jolt(0.035f * static_cast<float>(Radius));

    std::shared_ptr<IExplosion> explosion = _explosion;
    if (parentSlot) co_await explosion->Do(this);

    Slot* slot = parentSlot ? parentSlot->slot.Get() : nullptr;
    ParentRemove();
    if (slot) {
        EventManager::Notify<IJellyEventHandler>([&](IJellyEventHandler& handler) { handler.OnChipDestroy(slot); });
        if (LevelLogic::CountsForEvents(*this))
            EventManager::Notify<IBombDestroyHandler>([&](IBombDestroyHandler& handler) { handler.OnBomb(isLeftMove ? 0 : Radius, *explosion, slot); });
    }
    Destroy(object);
}

void Bomb::CollectSelf() {
    LevelLogic* logic = SessionAssistant::logic.Get();
    if (!logic) return;
    logic->Collect(
        {.id = id, .item = object, .bornPos = object->Position(), .prefabName = Constants::BOMB_COLLECT_EFFECT});
    logic->CollectEnergy(Energy, this);
}

void Bomb::ShowEffect(const char* name) {
    if (PoolManager* pool = SessionAssistant::main->Pool()) pool->Pop(name, PoolManager::Memento{object->Position()});
}
void Bomb::DoCrushEffect() { ShowEffect(Constants::BombCrushEffects.at(static_cast<size_t>(Radius))); }
void Bomb::DoBlotEffect() { ShowEffect(Constants::BombBlotEffects.at(static_cast<size_t>(Radius))); }
