#include "engine/ui/UIGlyphPages.h"

#include "engine/scene/World.h"
#include "engine/text/Typography.h"

Texture* UIGlyphPages::At(int page) {
    const GlyphAtlas& atlas = world.Part<Typography>().atlas;
    while (static_cast<int>(textures.size()) <= page) {
        const GlyphAtlas::Page& next = atlas.PageAt(static_cast<int>(textures.size()));
        const TextureLayout layout{next.size, next.size, next.isColored ? PixelFormat::Color : PixelFormat::Alpha};
        textures.push_back(std::make_unique<Texture>(layout, next.pixels.data()));
    }
    return textures[page].get();
}

void UIGlyphPages::Update() {
    GlyphAtlas& atlas = world.Part<Typography>().atlas;
    for (int i = 0; i < static_cast<int>(textures.size()); ++i) {
        PixelArea area = atlas.TakeChanges(i);
        if (area.IsEmpty()) continue;
        const GlyphAtlas::Page& page = atlas.PageAt(i);
        size_t first = static_cast<size_t>(area.top) * page.size + area.left;
        textures[i]->Update({area.left, area.top, area.right - area.left, area.bottom - area.top},
                            page.pixels.data() + first * (page.isColored ? 4 : 1), page.size);
    }
}
