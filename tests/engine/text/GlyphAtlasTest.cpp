/*
 * Fills small atlases of 128 pixels so that pages run out quickly, and checks where letters land,
 * which area is reported as changed and how space is used again. The second test looks at the
 * atlas through TextLayout and compares amounts of ink, since letters may move to another place
 * but must look the same.
 */
#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/text/TextLayout.h"
#include "engine/text/Typography.h"
#include "tests/engine/text/Fonts.h"

TEST_CASE("letters lie apart, and only what is new is named for copying") {
    const FontFace& face = *InstalledFonts().noto;
    GlyphAtlas atlas(128);
    std::vector<AtlasGlyph> glyphs;
    auto find = [&](uint32_t glyph, int pixels) {
        GlyphLook look;
        look.glyph = glyph, look.pixels = static_cast<uint16_t>(pixels);
        return atlas.Find(face, look);
    };
    // These are 54 glyphs in sizes from 12 to 36 pixels, more than one page can hold.
    for (uint32_t i = 36; i < 90; ++i) glyphs.push_back(find(i, 12 + static_cast<int>(i % 5) * 6));
    CHECK(atlas.PageCount() > 1);
    auto areaOf = [](const AtlasGlyph& glyph) {
        // Texture rows count downwards here, so the upper edge of a letter has the smaller y and
        // serves as the start of the area.
        return Rect{glyph.uvLowerLeft.x, glyph.uvUpperRight.y, glyph.uvUpperRight.x - glyph.uvLowerLeft.x,
                    glyph.uvLowerLeft.y - glyph.uvUpperRight.y};
    };
    for (size_t i = 0; i < glyphs.size(); ++i) {
        Rect area = areaOf(glyphs[i]);
        CHECK((area.x >= 0 && area.y >= 0 && area.Right() <= 1 && area.Top() <= 1));
        for (size_t j = 0; j < i; ++j)
            CHECK_FALSE((glyphs[i].page == glyphs[j].page && area.Overlaps(areaOf(glyphs[j]))));
    }
    // Taking the changes also clears them, which the next round relies on.
    for (int i = 0; i < atlas.PageCount(); ++i) CHECK_FALSE(atlas.TakeChanges(i).IsEmpty());
    // Glyph 40 at 12 + 0 * 6 = 12 pixels is already there from the loop, so no page may report a
    // change.
    find(40, 12 + 40 % 5 * 6);
    for (int i = 0; i < atlas.PageCount(); ++i) CHECK(atlas.TakeChanges(i).IsEmpty());
    // One pixel more makes it a new entry, and the reported area must begin exactly at its corner.
    AtlasGlyph fresh = find(40, 13);
    PixelArea changed = atlas.TakeChanges(fresh.page);
    CHECK(changed.left == std::lround(fresh.uvLowerLeft.x * 128));
    CHECK(changed.bottom == std::lround(fresh.uvLowerLeft.y * 128));
    Log::Print(false);
    CHECK(find(40, 250).page == -1);   // larger than a page
    Log::Print(true);
}

namespace {

// How much of the atlas is inked where the text looks for its letters.
int64_t InkOf(TextLayout& text, const GlyphAtlas& atlas) {
    int64_t ink = 0;
    // Quads is asked anew each time, because it may have to put letters back that lost their
    // place.
    for (const TextQuad& quad : text.Quads()) {
        const GlyphAtlas::Page& page = atlas.PageAt(quad.page);
        // Turns a fraction of the page back into a whole pixel; rounding keeps a tiny float error
        // from dropping a row or column.
        auto pixel = [&](float part) { return static_cast<size_t>(std::lround(part * page.size)); };
        for (size_t y = pixel(quad.uvUpperRight.y); y < pixel(quad.uvLowerLeft.y); ++y)
            for (size_t x = pixel(quad.uvLowerLeft.x); x < pixel(quad.uvUpperRight.x); ++x)
                ink += page.pixels[y * page.size + x];
    }
    return ink;
}

}   // namespace

TEST_CASE("pages that nobody looks at take new letters, and old texts get theirs back") {
    Typography typography(128);
    GlyphAtlas& atlas = typography.atlas;
    TextSettings settings;
    settings.font = &InstalledFonts().running;
    settings.size = 40;
    settings.wraps = false;
    TextLayout hidden(typography), shown(typography), fresh(typography);
    hidden.Set("ABCDEFGHIJKLMNOP", settings);
    int64_t hiddenInk = InkOf(hidden, atlas);
    shown.Set("qrstuvwxyz", settings);
    int64_t shownInk = InkOf(shown, atlas);
    // Only the shown text is asked for in these frames, so the letters of the hidden one grow old
    // enough to give way.
    for (int i = 0; i < 200; ++i) {
        atlas.NextFrame();
        shown.Quads();
    }
    int pages = atlas.PageCount();
    fresh.Set("0123456789", settings);
    fresh.Quads();
    // The digits found room on existing pages instead of adding one.
    CHECK(atlas.PageCount() == pages);
    CHECK(InkOf(shown, atlas) == shownInk);
    // The hidden text gets its letters back with the same ink, for which one more page is allowed.
    CHECK(InkOf(hidden, atlas) == hiddenInk);
    CHECK(atlas.PageCount() <= pages + 1);
}
