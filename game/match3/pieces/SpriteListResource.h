#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"

// The looks of a piece by its colour, or by how strong it is. One without a picture is none, and a line in the log.
class SpriteListResource : public Asset {
 public:
    std::vector<Ref<Sprite>> sprites;

    Sprite* GetSprite(int index) const;
};

// Each piece has a kind of its own, so that nobody takes one for the other.
class ColorBallResource : public SpriteListResource {};
class EasterEggResource : public SpriteListResource {};
class ToyBoxResources : public SpriteListResource {};
class DragonRocketResource : public SpriteListResource {};   // one in its cell, another in flight
