#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"

// How a colour bottle looks, by the colour that it wants.
class ColorBottleResource : public Asset {
 public:
    std::vector<Ref<Sprite>> liquid, liquidTop, bottleTop, bottleLabel;

    Sprite* GetLiquid(int colour) const { return At(liquid, colour); }
    Sprite* GetLiquidTop(int colour) const { return At(liquidTop, colour); }
    Sprite* GetBottleTop(int colour) const { return At(bottleTop, colour); }
    Sprite* GetLabel(int colour) const { return At(bottleLabel, colour); }   // none: there is no such bottle

 private:
    static Sprite* At(const std::vector<Ref<Sprite>>& sprites, int colour) {
        const auto index = static_cast<size_t>(colour);
        return index < sprites.size() ? sprites[index].Get() : nullptr;
    }
};
