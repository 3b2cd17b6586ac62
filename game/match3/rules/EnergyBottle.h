#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// The energy that bombs gather during a level. Full, it becomes a rainbow on the board.
class EnergyBottle : public Component {
 public:
    Event<EnergyBottle*> OnBottleFill, OnBottleFillingStart, OnBottleFillingFinish, OnBottleUnfill, OnBottleLiquidChange;

    float Liquid() const { return _liquid; }
    float MaxLiquid() const { return _maxLiquid; }
    void SetMaxLiquid(float value) { _maxLiquid = value; }
    bool Full() const { return _liquid >= _maxLiquid; }

    void AddLiquid(float amount);   // it rises there over some time
    void ResetBottle();             // and sinks to nothing

 private:
    Routine FillRoutine();
    Routine DrainRoutine();
    void MoveLiquid(float perSecond);

    bool _filling = false;
    float _liquidFactor = 0;   // where it is on its way to
    float _liquid = 0, _maxLiquid = 0;
};
