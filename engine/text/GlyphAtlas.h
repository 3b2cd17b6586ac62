#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Math.h"
#include "engine/text/FontFace.h"

// Pixels of a page, counted from its upper left corner.
struct PixelArea {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool IsEmpty() const { return right <= left || bottom <= top; }
    void Include(const PixelArea& area);
};

// Where a drawn letter lies. Both areas hold one clear pixel around the drawing, so that its edges stay soft.
struct AtlasGlyph {
    int page = -1;                        // none: nothing to draw
    Vec2 uvLowerLeft, uvUpperRight;       // in parts of the page
    Rect place;                           // in parts of the font size, from the letter's origin
};

// Letters are drawn when a text first needs them, each at its own size, and lie together on a few pages. The graphics
// side keeps a texture for each page and, before it draws a frame, copies there what TakeChanges names.
class GlyphAtlas {
 public:
    explicit GlyphAtlas(int pageSize = 2048);
    ~GlyphAtlas();

    struct Page {
        bool isColored;                // four bytes a pixel, premultiplied; otherwise one byte: white with that alpha
        int size;
        std::vector<uint8_t> pixels;   // from the top row down
    };
    int PageCount() const { return static_cast<int>(pages.size()); }
    const Page& PageAt(int page) const;
    PixelArea TakeChanges(int page);   // empty when nothing changed since the last call

    AtlasGlyph Find(const FontFace& face, const GlyphLook& look);
    AtlasGlyph Solid();                // a spot without holes, for lines under and through words

    // Once a frame. Pages that no text has used for a while are given to new letters.
    void NextFrame();
    // Whoever shows letters of these pages (a bit for each) says so every frame.
    void Use(uint64_t pageBits);
    // Changes when letters were thrown away: texts then look theirs up again.
    int Cleared() const { return cleared; }

 private:
    struct Key {
        uint32_t face = 0;   // none: the solid spot
        GlyphLook look;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const;
    };
    struct Packed;

    AtlasGlyph Store(const GlyphPicture& picture, bool isColored);
    int PageFor(int width, int height, bool isColored, int& left, int& top);
    void Clear(int page);

    const int pageSize;
    std::vector<std::unique_ptr<Packed>> pages;
    std::unordered_map<Key, AtlasGlyph, KeyHash> glyphs;
    GlyphPicture picture;
    int64_t frame = 0;
    int cleared = 0;
};
