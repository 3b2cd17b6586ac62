#pragma once

#include "game/match3/pieces/SpriteListResource.h"

// Where a machine looks to. The other two sides are drawn by mirroring.
enum class SpriteDirection { Left, Down };

struct SpriteResource {
    SpriteDirection direction = SpriteDirection::Left;
    Ref<Sprite> sprite;

    SpriteDirection GetDirection() const { return direction; }
    Sprite* GetSprite() const { return sprite; }
};

// A machine that looks to one side, in all colours.
class SpriteResourceSheet : public SpriteListResource {
 public:
    SpriteDirection direction = SpriteDirection::Left;

    SpriteDirection GetDirection() const { return direction; }
};
