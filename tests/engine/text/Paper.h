#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/text/TextLayout.h"

// A sheet to look at texts without a graphics device: it samples the atlas as a device would.
class Paper {
 public:
    Paper(int width, int height, Color color);

    void Fill(Rect area, Color color);
    void Write(TextLayout& text, const GlyphAtlas& atlas);
    void Save(const std::string& path) const;
    Color At(Vec2 place) const;

 private:
    void Blend(int x, int y, Color premultiplied);
    void Draw(const TextQuad& quad, const GlyphAtlas::Page& page);

    int width, height;
    std::vector<Color> pixels;   // from the top row down
};
