/*
 * Lets a shown amount follow a limit frame by frame and tells listeners on the way. FillIn only
 * shifts the limit, so one routine serves pours that come while it runs. Full or empty is told
 * last, after the finish event.
 */
#include "game/match3/pieces/bottles/LiquidBottle.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(LiquidBottle) {
    type.Base<Component>();
    type.Field("capacity", &LiquidBottle::_capacity);
    type.Field("speed", &LiquidBottle::_speed);
}

void LiquidBottle::SetCapacity(float value) { _capacity = std::max(value, 0.f); }
void LiquidBottle::ReserveCapacity(float amount) { _reserved = std::clamp(_reserved + amount, 0.f, _capacity); }

void LiquidBottle::FillIn(float amount) {
    // What does not fit is dropped: at a capacity of 10, a limit of 8 and 5 more give 10.
    const float limit = std::clamp(_limit + amount, 0.f, _capacity);
    if (limit == _limit) return;
    _limit = limit;
    if (!flow.IsRunning()) flow = Run(Flow());
}

Routine LiquidBottle::Flow() {
    OnProccessingStart(this);
    while (_progress != _limit) {
        const float step = FrameSeconds() * _speed;
        // The last step is cut to what is left, say 0.05 instead of 0.08, so the level does not
        // swing around the limit.
        _progress += std::clamp(_limit - _progress, -step, step);
        OnProccesing(this);
        co_await NextFrame{};
    }
    flow = {};   // whoever hears the end may pour again
    OnProccessingFinish(this);
    if (Filled())
        OnFilled(this);
    else if (Emptied())
        OnEmptied(this);
}

std::string LiquidBottle::ToString() const {
    return fmt::format("{} Liquid: {}, FillingProgress: {}, FillingProgressLimit: {}, Capacity: {}, Filled: {}, Emptied: {}",
                       object->name, _reserved, _progress, _limit, _capacity, Filled(), Emptied());
}
