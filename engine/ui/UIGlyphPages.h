#pragma once

#include <memory>
#include <vector>

#include "engine/graphics/Texture.h"

class World;

// The letters of all texts as textures: World::Current().Part<UIGlyphPages>().
class UIGlyphPages {
 public:
    explicit UIGlyphPages(World& world) : world(world) {}
    Texture* At(int page);
    void Update();         // before drawing: letters that came since the last time

 private:
    World& world;
    std::vector<std::unique_ptr<Texture>> textures;
};
