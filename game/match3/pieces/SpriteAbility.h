#pragma once

#include <string_view>
#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/match3/pieces/CoverAbility.h"

class Chip;
class SpriteRenderer;

// A layer with one picture, which tells how strong it still is.
class SpriteAbility : public CoverAbility {
 public:
    std::vector<Ref<Sprite>> powerSprites;   // from strength 1 on

    int GetLayer() const override;
    void SetLayer(int layer) override;
    void WhenCreated() override;

 protected:
    void ShowPower(int power);
    bool HasSprite(int power) const { return power > 0 && static_cast<size_t>(power) <= powerSprites.size(); }
    // A level that asks for a strength without a picture: the log names the cell, and the layer goes.
    bool TakeOffUnless(bool isKnown, std::string_view what, int power);

    // What lies below the layer, if that is a chip.
    Chip* ChipBelow() const;

    Ref<SpriteRenderer> skinRenderer;
};
