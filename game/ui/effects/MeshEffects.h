#pragma once

#include <vector>

#include "engine/ui/UIGraphic.h"

// A square picture with round corners: a player's face. Spare: no window has any of these yet.
class UIAvatarMask : public UIMeshEffect {
 public:
    float size = 100;      // of its side
    float radius = 0.1f;   // of its corners, in parts of half a side
    int points = 2;        // on each corner, between its two ends

    void ChangeMesh(Mesh& mesh) override;
};

// A shape with so many corners through the middles of its sides, from one colour in the centre to another at the rim.
class RadialGradient : public UIMeshEffect {
 public:
    Color color0, color1;
    int points = 4;

    void ChangeMesh(Mesh& mesh) override;
};

// A colour for each corner of the mesh.
class SimpleGradient : public UIMeshEffect {
 public:
    std::vector<Color32> colors = std::vector<Color32>(4, Color32{0, 0, 0, 0});

    void ChangeMesh(Mesh& mesh) override;
};
