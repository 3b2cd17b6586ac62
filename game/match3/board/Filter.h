/*
 * Reusable selections over vectors: the condition is fixed when the object is made, and each call
 * adds its finds to a vector that the caller owns.
 */
#pragma once

#include <functional>
#include <utility>
#include <vector>

namespace Match3Engine {

// Appends to a result whatever meets a condition, in its order.
template <class T>
class Filter {
 public:
    explicit Filter(std::function<bool(const T&)> condition) : _filterCondition(std::move(condition)) {}
    virtual ~Filter() = default;
    // The result is not cleared first, so several filters can collect into one vector. It must not
    // be the same vector as `items`, since push_back may move the elements during the loop.
    virtual void Filtrate(std::vector<T>& result, const std::vector<T>& items) const {
        for (const T& item : items)
            if (_filterCondition(item)) result.push_back(item);
    }

 protected:
    std::function<bool(const T&)> _filterCondition;
};

// The same, and turns what it finds into something else.
template <class TIn, class TOut>
class CastFilter {
 public:
    CastFilter(std::function<bool(const TIn&)> condition, std::function<TOut(const TIn&)> caster)
        : _filterCondition(std::move(condition)), _filterCaster(std::move(caster)) {}
    virtual ~CastFilter() = default;
    // The caster runs only on items that passed the condition, so it may rely on what that
    // condition checks.
    virtual void Filtrate(std::vector<TOut>& result, const std::vector<TIn>& items) const {
        for (const TIn& item : items)
            if (_filterCondition(item)) result.push_back(_filterCaster(item));
    }

 protected:
    std::function<bool(const TIn&)> _filterCondition;
    std::function<TOut(const TIn&)> _filterCaster;
};

}   // namespace Match3Engine
