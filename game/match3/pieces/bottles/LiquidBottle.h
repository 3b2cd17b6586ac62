#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// What fills up: a glass bottle, a pumpkin. Amounts are pieces of fruit.
class ILiquidBottle {
 public:
    virtual ~ILiquidBottle() = default;
    virtual float ReservedCapacity() const = 0;        // by pieces that are on their way
    virtual float FillingProgress() const = 0;         // as it is seen now
    virtual float FillingProgressLimit() const = 0;    // as it will be
    virtual float Capacity() const = 0;
    virtual void SetCapacity(float value) = 0;
    virtual bool Filled() const = 0;
    virtual bool Emptied() const = 0;
    virtual bool FullReserve() const = 0;
    virtual bool EmptyReserve() const = 0;
    virtual float ProccesSpeed() const = 0;            // pieces a second
    virtual void SetProccesSpeed(float value) = 0;
    virtual void ReserveCapacity(float amount) = 0;
    virtual void FillIn(float amount) = 0;             // below 0 takes out
};

// The liquid rises and sinks at its own speed, and tells its owner on the way.
class LiquidBottle : public Component, public ILiquidBottle {
 public:
    Event<LiquidBottle*> OnFilled, OnEmptied;          // once it stands still
    Event<LiquidBottle*> OnProccessingStart, OnProccesing, OnProccessingFinish;

    float ReservedCapacity() const override { return _reserved; }
    float FillingProgress() const override { return _progress; }
    float FillingProgressLimit() const override { return _limit; }
    float Capacity() const override { return _capacity; }
    void SetCapacity(float value) override;
    bool Filled() const override { return _capacity <= _progress; }
    bool Emptied() const override { return _progress <= 0; }
    bool FullReserve() const override { return _capacity <= _reserved; }
    bool EmptyReserve() const override { return _reserved <= 0; }
    float ProccesSpeed() const override { return _speed; }
    void SetProccesSpeed(float value) override { _speed = value; }
    void ReserveCapacity(float amount) override;
    void FillIn(float amount) override;
    std::string ToString() const;   // spare

 private:
    friend struct Description;
    Routine Flow();

    float _capacity = 0, _speed = 5;
    float _reserved = 0, _progress = 0, _limit = 0;
    RoutineHandle flow;
};
