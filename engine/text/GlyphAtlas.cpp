/*
 * Packs drawn letters into pages of pixels and remembers where each one lies. Find answers from
 * its map or has the face draw the letter, and Store then copies it to a spot that PageFor gets
 * from a page's skyline. When no page has room, one that has been idle long enough is cleared and
 * used again before a new one is added. That relies on NextFrame and Use being called every frame,
 * and on texts looking their letters up again when Cleared changes.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace {

constexpr int kMostPages = 64;      // texts name theirs in a word of so many bits
constexpr int kIdleFrames = 120;    // a page that nobody used for so long may be cleared
constexpr int kColoredShare = 2;    // few letters are coloured, and theirs are heavy pages: half as wide and high

}   // namespace

void PixelArea::Include(const PixelArea& area) {
    // An empty area must not count, or its zeros would stretch the union to the page's corner.
    if (area.IsEmpty()) return;
    *this = IsEmpty() ? area
                      : PixelArea{std::min(left, area.left), std::min(top, area.top), std::max(right, area.right),
                                  std::max(bottom, area.bottom)};
}

// A page and its skyline: the top edges of what lies there, from left to right, as seen from the page's first row.
struct GlyphAtlas::Packed {
    // A step reaches to the left edge of the next one, the last to the page's edge. Heights count
    // downwards from the first row.
    struct Step {
        int left, height;
    };

    Page page;
    PixelArea changed;
    std::vector<Step> skyline{{0, 0}};
    int64_t lastUsed = 0;

    int EndOf(size_t step) const { return step + 1 < skyline.size() ? skyline[step + 1].left : page.size; }

    // The lowest place, and of those the leftmost.
    bool Place(int width, int height, int& left, int& top) {
        // One more than the last row that still fits, so that "less than" admits that row: on a
        // page of 100 a letter 20 high may start at 80, and `best` begins at 81.
        int best = page.size - height + 1;
        for (size_t i = 0; i < skyline.size() && skyline[i].left + width <= page.size; ++i) {
            int rest = 0;
            // The letter rests on the highest step under its width; gaps above lower steps are
            // lost.
            for (size_t j = i; j < skyline.size() && skyline[j].left < skyline[i].left + width; ++j)
                rest = std::max(rest, skyline[j].height);
            if (rest < best) best = rest, left = skyline[i].left;
        }
        if (best > page.size - height) return false;
        top = best;
        Cover(left, left + width, top + height);
        return true;
    }

    // `left` must be the start of a step, as Place gives it. From {0,10} {30,20}, covering 0 to 20
    // with height 15 makes {0,15} {20,10} {30,20}: the cut step goes on at 20 with its old height.
    void Cover(int left, int right, int height) {
        auto first = std::find_if(skyline.begin(), skyline.end(), [&](Step step) { return step.left >= left; });
        auto last = first;
        int behind = 0;   // the height that goes on to the right
        while (last != skyline.end() && last->left < right) behind = (last++)->height;
        bool goesOn = right < page.size && (last == skyline.end() || last->left > right);
        first = skyline.erase(first, last);
        if (goesOn) first = skyline.insert(first, {right, behind});
        skyline.insert(first, {left, height});
    }
};

GlyphAtlas::GlyphAtlas(int pageSize) : pageSize(pageSize) {}
GlyphAtlas::~GlyphAtlas() = default;

const GlyphAtlas::Page& GlyphAtlas::PageAt(int page) const { return pages[page]->page; }

// Reading also resets the area, so the caller has to copy those pixels now.
PixelArea GlyphAtlas::TakeChanges(int page) { return std::exchange(pages[page]->changed, {}); }

// The fields may overlap for large numbers; that costs a collision, since equality of keys still
// decides.
size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
    uint64_t bits = key.look.glyph;
    bits |= static_cast<uint64_t>(key.look.pixels) << 20 | static_cast<uint64_t>(key.face) << 36;
    bits |= static_cast<uint64_t>(key.look.grownQuarters) << 48;
    bits |= static_cast<uint64_t>(key.look.emboldened) << 62 | static_cast<uint64_t>(key.look.slanted) << 63;
    bits *= 0x9E3779B97F4A7C15ull;
    return bits ^ bits >> 32;
}

AtlasGlyph GlyphAtlas::Find(const FontFace& face, const GlyphLook& look) {
    Key key{face.number, look};
    auto found = glyphs.find(key);
    if (found != glyphs.end()) return found->second;
    AtlasGlyph glyph;
    // Blanks are remembered as well, with page -1, so they aren't drawn again at each call. Store
    // may clear a page and erase entries, so the new entry is written after it.
    if (face.Draw(look, picture)) glyph = Store(picture, face.isColored);
    return glyphs[key] = glyph;
}

AtlasGlyph GlyphAtlas::Solid() {
    auto found = glyphs.find({});
    if (found != glyphs.end()) return found->second;
    constexpr int kSide = 4;
    picture = {kSide, kSide, {0, 0, 1, 1}, std::vector<uint8_t>(kSide * kSide, 255)};
    AtlasGlyph glyph = Store(picture, false);
    // All corners share the middle of the spot: with the area at 0 to 6 that is 3, between opaque
    // pixels, so smoothing never meets the clear border.
    Vec2 middle = (glyph.uvLowerLeft + glyph.uvUpperRight) / 2;
    glyph.uvLowerLeft = glyph.uvUpperRight = middle;
    return glyphs[{}] = glyph;
}

void GlyphAtlas::NextFrame() { ++frame; }

void GlyphAtlas::Use(uint64_t pageBits) {
    for (int i = 0; pageBits; ++i, pageBits >>= 1)
        if (pageBits & 1) pages[i]->lastUsed = frame;
}

AtlasGlyph GlyphAtlas::Store(const GlyphPicture& drawn, bool isColored) {
    int width = drawn.width + 2, height = drawn.height + 2, left = 0, top = 0;
    AtlasGlyph glyph;
    glyph.page = PageFor(width, height, isColored, left, top);
    if (glyph.page < 0) return glyph;

    Packed& packed = *pages[glyph.page];
    size_t bytes = isColored ? 4 : 1;
    size_t line = packed.page.size * bytes, drawnLine = drawn.width * bytes;
    // One row down and one column in, which leaves the clear border around the drawing.
    uint8_t* to = packed.page.pixels.data() + (top + 1) * line + (left + 1) * bytes;
    for (int row = 0; row < drawn.height; ++row)
        std::copy_n(drawn.pixels.data() + row * drawnLine, drawnLine, to + row * line);
    packed.changed.Include({left, top, left + width, top + height});
    // Marks the page as busy at once, or the next letter could find it idle and clear it.
    packed.lastUsed = frame;

    float size = static_cast<float>(packed.page.size);
    // Rows run downwards, so the lower edge has the larger v. At the corner of a page of 2048 a
    // drawing of 30 x 40 gives (0, 42/2048) and (32/2048, 0).
    glyph.uvLowerLeft = {left / size, (top + height) / size};
    glyph.uvUpperRight = {(left + width) / size, top / size};
    // The place grows by the border too: 30 pixels that span 0.6 make a pixel 0.02, and the width
    // becomes 0.64.
    Vec2 pixel = {drawn.place.width / drawn.width, drawn.place.height / drawn.height};
    glyph.place = {drawn.place.x - pixel.x, drawn.place.y - pixel.y, drawn.place.width + 2 * pixel.x,
                   drawn.place.height + 2 * pixel.y};
    return glyph;
}

int GlyphAtlas::PageFor(int width, int height, bool isColored, int& left, int& top) {
    // At the default size both kinds take 4 MB: 2048 x 2048 x 1 and 1024 x 1024 x 4.
    int size = isColored ? pageSize / kColoredShare : pageSize;
    if (width > size || height > size) {
        Log::Warning("a letter of {} x {} pixels is too large to be shown", width, height);
        return -1;
    }
    for (int i = 0; i < PageCount(); ++i)
        if (pages[i]->page.isColored == isColored && pages[i]->Place(width, height, left, top)) return i;
    for (int i = 0; i < PageCount(); ++i) {
        if (pages[i]->page.isColored != isColored || frame - pages[i]->lastUsed < kIdleFrames) continue;
        Clear(i);
        // Can't fail: the page is empty and the size was checked above.
        pages[i]->Place(width, height, left, top);
        return i;
    }
    if (PageCount() == kMostPages) return -1;
    size_t bytes = static_cast<size_t>(size) * size * (isColored ? 4 : 1);
    pages.push_back(std::make_unique<Packed>(Packed{{isColored, size, std::vector<uint8_t>(bytes)}}));
    pages.back()->Place(width, height, left, top);
    return PageCount() - 1;
}

void GlyphAtlas::Clear(int page) {
    // Entries left behind would show whatever is stored there next.
    std::erase_if(glyphs, [page](const auto& entry) { return entry.second.page == page; });
    Packed& packed = *pages[page];
    std::fill(packed.page.pixels.begin(), packed.page.pixels.end(), 0);
    // The whole page counts as changed, so that the texture loses its old letters too.
    packed.changed = {0, 0, packed.page.size, packed.page.size};
    packed.skyline = {{0, 0}};
    ++cleared;
}
