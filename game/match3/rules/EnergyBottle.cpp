/*
 * Lets the visible liquid follow a target over several frames. AddLiquid raises the target, and a
 * FillRoutine already running simply goes on to the new one; ResetBottle sets it to 0 for
 * DrainRoutine.
 */
#include "game/match3/rules/EnergyBottle.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(EnergyBottle) { type.Base<Component>(); }

void EnergyBottle::AddLiquid(float amount) {
    // Before SetMaxLiquid the maximum is 0, so the bottle counts as full and takes nothing.
    if (Full()) return;
    _liquidFactor = std::clamp(_liquidFactor + amount, 0.f, _maxLiquid);
    if (!_filling) Run(FillRoutine());
}

void EnergyBottle::ResetBottle() {
    _liquidFactor = 0;
    Run(DrainRoutine());
}

void EnergyBottle::MoveLiquid(float perSecond) {
    _liquid = MoveTowards(_liquid, _liquidFactor, perSecond * FrameSeconds());
    OnBottleLiquidChange(this);
}

Routine EnergyBottle::FillRoutine() {
    _filling = true;
    OnBottleFillingStart(this);
    for (; _liquid < _liquidFactor; co_await NextFrame()) MoveLiquid(7);
    _filling = false;
    OnBottleFillingFinish(this);
    if (Full()) OnBottleFill(this);
}

Routine EnergyBottle::DrainRoutine() {
    _filling = true;
    for (; _liquidFactor < _liquid; co_await NextFrame()) MoveLiquid(90);
    _filling = false;
    if (_liquid <= 0) OnBottleUnfill(this);
}
