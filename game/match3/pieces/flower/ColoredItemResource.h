#pragma once

#include "game/match3/pieces/SpriteListResource.h"

// The petals of the coloured flower, by their colours.
class ColoredItemResource : public SpriteListResource {
 public:
    Sprite* GetSpriteByID(int id) const { return GetSprite(id); }
};
