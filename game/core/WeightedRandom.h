#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/World.h"

// The one rule of weighted choice. Only the ratios of weights matter.
struct RandFuncs {
    static int Sample(const std::vector<float>& distro, float total, Random& chance = World::Current().random);
    static int Sample(const std::vector<float>& distro, Random& chance = World::Current().random) { return Sample(distro, Sum(distro), chance); }
    static float Sum(const std::vector<float>& distro);
    static int RndRange(int last);   // spare: 0 up to but excluding last
};

// An item that carries its own weight.
struct IWeightObject {
    virtual ~IWeightObject() = default;
    virtual float Weight() const = 0;
};

// Items may be records with a Weight(), or references to such objects. The weights are read at the first draw and then
// kept: who changes the items calls Init.
template <class T>
class WeightedDraw {
 public:
    void Init(const std::vector<T>& items) {
        _weights.clear();
        for (const T& item : items) {
            if constexpr (requires { item->Weight(); }) _weights.push_back(item->Weight());
            else _weights.push_back(item.Weight());
        }
    }
    int Draw(const std::vector<T>& items, Random& chance = World::Current().random) {
        if (_weights.empty()) Init(items);
        return items.empty() ? -1 : std::min(RandFuncs::Sample(_weights, chance), static_cast<int>(items.size()) - 1);
    }

 private:
    std::vector<float> _weights;
};

template <class T>
class WeightedCollection {
 public:
    std::vector<T> Collection;

    void Init() { draw.Init(Collection); }
    T GetRandomWeightedItem(Random& chance = World::Current().random) {
        int index;
        return GetRandomWeightedItem(index, chance);
    }
    T GetRandomWeightedItem(int& index, Random& chance = World::Current().random) {   // an empty collection gives none, at -1
        index = draw.Draw(Collection, chance);
        return index < 0 ? T{} : Collection[static_cast<size_t>(index)];
    }

 private:
    WeightedDraw<T> draw;
};

template <class T>
class WeightedList : public std::vector<T> {
 public:
    using std::vector<T>::vector;
    void Init() { draw.Init(*this); }
    T GetRandomWeightedItem() {
        int index;
        return GetRandomWeightedItem(index);
    }
    T GetRandomWeightedItem(int& index) {
        index = draw.Draw(*this);
        return index < 0 ? T{} : (*this)[static_cast<size_t>(index)];
    }

 private:
    WeightedDraw<T> draw;
};
