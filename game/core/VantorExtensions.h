#pragma once

struct VantorExtensions {
    static constexpr bool Contains(int layerMask, int layer) { return layerMask >> (layer & 31) & 1; }
};
