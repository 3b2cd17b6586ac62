#pragma once

#include <cmath>
#include <functional>
#include <utility>

#include "engine/base/Math.h"

// What a tween does to its object at each moment.
class TweenStep {
 public:
    virtual ~TweenStep() = default;
    virtual void Begin() = 0;                // reads where things stand; once, when the movement begins
    virtual void Show(float progress) = 0;   // eased: 0 is the start, 1 the end, and it may swing beyond both
};

// Between two values, and beyond them.
template <class T>
T ValueBetween(const T& from, const T& to, float t) {
    return t == 1 ? to : from + (to - from) * t;
}
inline int ValueBetween(int from, int to, float t) {
    return from + static_cast<int>(std::lround(static_cast<double>(to - from) * t));
}
inline Color ValueBetween(Color from, Color to, float t) {
    return {ValueBetween(from.r, to.r, t), ValueBetween(from.g, to.g, t), ValueBetween(from.b, to.b, t), ValueBetween(from.a, to.a, t)};
}

template <class T>
class ValueStep : public TweenStep {
 public:
    ValueStep(std::function<T()> get, T to, std::function<void(T)> set) : get(std::move(get)), set(std::move(set)), to(std::move(to)) {}
    void Begin() override { from = get(); }
    void Show(float progress) override { set(ValueBetween(from, to, progress)); }

 private:
    std::function<T()> get;
    std::function<void(T)> set;
    T from{}, to;
};
