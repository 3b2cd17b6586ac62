#pragma once

#include <initializer_list>

// A set of layer numbers below 32.
class Mask {
 public:
    Mask(std::initializer_list<int> layers) : _mask(GetMask(layers)) {}

    static int GetMask(std::initializer_list<int> layers) {
        unsigned mask = 0;
        for (int layer : layers)
            if (layer < 32) mask |= 1u << (layer & 31);
        return static_cast<int>(mask);
    }
    bool HasLayer(int layer) const { return static_cast<unsigned>(_mask) >> (layer & 31) & 1; }   // spare

 private:
    int _mask;
};
