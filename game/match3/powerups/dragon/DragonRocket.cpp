/*
 * Initialize gives the piece its colour, picture and explosion and has to come before Activate,
 * which starts LaunchRoutine once. That routine asks the level's DragonRocketMiniLogic for a cell,
 * sends a flying copy there and explodes the cell when the copy arrives; without a target the
 * rocket goes off where it stands. SetTarget makes each change of target, so that the shared ban
 * list follows it.
 */
#include "game/match3/powerups/dragon/DragonRocket.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/powerups/MapExplosionInstruction.h"
#include "game/match3/powerups/dragon/DragonRocketFly.h"
#include "game/match3/powerups/dragon/DragonRocketMiniLogic.h"
#include "game/match3/rules/LevelLogic.h"

using Match3Engine::Constants;

DESCRIBE(DragonRocket) {
    type.Base<GoalChip>();
    type.Fields<&DragonRocket::explosionRadius, &DragonRocket::_bodyRenderer>();
}

void DragonRocket::ReadCell(const CellData& cell) { Initialize(cell.fruit); }
void DragonRocket::Initialize(int color) {
    id = color;
    const auto* looks = ResourceManager::GetResource<DragonRocketResource>(Constants::PATH_TO_DRAGON_ROCKET_BUILD_SETTINGS);
    if (looks && _bodyRenderer) _bodyRenderer->sprite = looks->GetSprite(color);
    _explosion = MapExplosionInstruction::OfRadius(explosionRadius);
}

// It came as a dragon, and only then got its colour: it is counted as one again when it leaves.
void DragonRocket::WhenDestroyed() {
    // Lifts the ban if the rocket is destroyed in mid flight; after a finished launch the target
    // is already null.
    SetTarget(nullptr);
    id = Constants::DragonRocket;
    GoalChip::WhenDestroyed();
}

void DragonRocket::Activate() {
    // The destroing flag doubles as the launch flag, so a chip already marked as going does not
    // launch.
    if (std::exchange(destroing, true)) return;
    Run(LaunchRoutine());
}

static DragonRocketMiniLogic* Pilot() {
    const LevelLogic* level = SessionAssistant::logic.Get();
    return level ? level->GetMatch3MiniLogic<DragonRocketMiniLogic>() : nullptr;
}

void DragonRocket::SetTarget(Slot* cell) {
    if (DragonRocketMiniLogic* pilot = Pilot()) {
        // The old ban goes first, so that setting the same cell again leaves it banned.
        if (target) pilot->TargetBanlist.Unban(target);
        if (cell) pilot->TargetBanlist.Ban(cell);
    }
    target = cell;
}

Routine DragonRocket::LaunchRoutine() {
    // Matching is given back halfway through the flight, Processing when the routine ends.
    BusyHold board = SessionAssistant::main->Hold(Busy::Matching), level = SessionAssistant::main->Hold(Busy::Processing);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
    const std::shared_ptr<IExplosionInstruction> explosion = _explosion;
    const Ref<Slot> home = parentSlot ? parentSlot->slot : nullptr;
    co_await EndOfFrame{};   // what its own line takes is no target
    const DragonRocketMiniLogic* pilot = Pilot();
    SetTarget(pilot ? pilot->GetTarget() : nullptr);
    if (_bodyRenderer) _bodyRenderer->SetEnabled(false);
    if (!target) {
        // It leaves its cell before the blast, which is why home was noted earlier.
        ParentRemove();
        if (home) co_await explosion->Do(home);
        Destroy(object);
        co_return;
    }

    target->ShowSelection();
    float flight = 0, smoke = 0;
    if (auto* copy = ContentAssistant::main->GetItem<DragonRocketFly>(Constants::DRAGON_ROCKET_FLY_EFFECT, object->Position())) {
        copy->Initialize(id);
        flight = copy->FlyTo(target->object->Position(), 1, 1);
        smoke = copy->_smokeParticles ? copy->_smokeParticles->duration : 0;
    }
    // With a flight of 2 seconds the cell is freed after 1 and the target is hit after 2. Without
    // the effect, flight stays 0 and neither wait takes time.
    co_await Seconds(flight / 2);
    ParentRemove();   // something else may fall into its cell
    board.Release();
    co_await Seconds(flight / 2);
    if (target) co_await explosion->Do(target);
    SetTarget(nullptr);
    Destroy(object, smoke);
}
