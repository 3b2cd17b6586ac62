/*
 * Sets two counters against each other: hits lower _healthPoint, spent moves lower
 * _freezeMoveDelay. If the health runs out first, DestroyRoutine lets the bomb leave; if the delay
 * does, FreezeDestroyRoutine freezes the cells around and leaves a dummy chip in its place.
 * ReadCell starts both at 1 or more, and ShowState must follow each change.
 */
#include "game/match3/pieces/ice/IceBomb.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/ice/Frost.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(IceBomb) {
    type.Base<GoalChip>();
    type.Fields<&IceBomb::bodyRenderer, &IceBomb::figureRenderer, &IceBomb::bodies, &IceBomb::figures>();
}

void IceBomb::WhenCreated() {
    GoalChip::WhenCreated();
    SessionAssistant::OnMovesCountWasChanged->Add(this, &IceBomb::OnMoveHandler);
}
void IceBomb::WhenDestroyed() {
    // Otherwise the move counter would go on calling a piece that is gone.
    SessionAssistant::OnMovesCountWasChanged->Remove(this, &IceBomb::OnMoveHandler);
    GoalChip::WhenDestroyed();
}

void IceBomb::ReadCell(const CellData& cell) {
    _healthPoint = std::max(cell.hp, 1);
    _freezeMoveDelay = std::max(cell.IceBombMoveDelay, 1);
    ShowState();
}

// More than there is a picture for looks like the most that there is.
static Sprite* PictureOf(const std::vector<Ref<Sprite>>& pictures, int number) {
    // Pictures count from one: of three, number 1 gives index 0 and number 5 gives index 2. Number
    // 0 or an empty list gives -1, so no picture.
    const int index = std::min(number, static_cast<int>(pictures.size())) - 1;
    return index < 0 ? nullptr : pictures[static_cast<size_t>(index)].Get();
}
void IceBomb::ShowState() {
    // The body keeps its first picture at zero health, while it leaves; the figure has none at
    // zero.
    bodyRenderer->sprite = PictureOf(bodies, std::max(_healthPoint, 1));
    figureRenderer->sprite = PictureOf(figures, _freezeMoveDelay);
}

// --- hits

void IceBomb::Attack(int attackPoint) {
    if (_attackCooldown || _isBursting || _healthPoint <= 0) return;
    _attackCooldown = true;
    _healthPoint = std::max(_healthPoint - attackPoint, 0);
    ShowState();
    PoolManager::Show(Constants::ICE_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::ICE_CRUSH_SOUND);
    // Only AttackRoutine lifts the cooldown. After the last hit it stays, so DestroyRoutine is
    // started once.
    Run(_healthPoint > 0 ? AttackRoutine() : DestroyRoutine());
}
Routine IceBomb::AttackRoutine() {
    AnimationExtension::PlayAnimation(animController, Constants::CHIP_TAP_SQUASH_ANIM);
    co_await Seconds(0.1f);
    _attackCooldown = false;
}
Routine IceBomb::DestroyRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    co_await Leave(false);
}

// --- the countdown

void IceBomb::OnMoveHandler(int prevMoves, int newMoves) {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    // From 10 to 9 the bomb ticks; from 1 to 0 it does not, nor when moves are added.
    const bool isSpent = newMoves < prevMoves && newMoves > 0;
    if (!parentSlot) return;   // in a crate it does not tick
    if (!isSpent || !logic || !logic->IsPlaying() || logic->IsFinished() || _freezeMoveDelay <= 0) return;
    --_freezeMoveDelay;
    ShowState();
    if (_freezeMoveDelay == 0) Run(FreezeDestroyRoutine());
}

Routine IceBomb::FreezeDestroyRoutine() {
    // The bomb can still be hit during this wait, so its health and slot are checked afterwards.
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.15f);
    if (_healthPoint <= 0 || !parentSlot) co_return;   // the last move broke it
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    // From here on Attack does nothing, so the bomb cannot be broken while it bursts.
    _isBursting = true;
    co_await Seconds(0.1f);
    // The cell is noted before the dummy chip takes it over.
    const int x = X(), y = Y();
    Frost::Burst(x, y, object->Position());
    FieldAssistant::main->GetNewDummyChip(x, y, {.shellPow = Frost::kPower});   // in its place
    Destroy(object);
}
