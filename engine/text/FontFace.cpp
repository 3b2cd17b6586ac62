/*
 * Turns the bytes of a font into glyphs set beside each other, with HarfBuzz, and into pictures of
 * them, with FreeType. FromMemory opens both libraries on the same bytes, and the constructor then
 * reads the measures that a line of text needs. Shape gives glyph numbers that Draw takes back in
 * a GlyphLook; coloured fonts branch off to DrawColored, which scales a stored bitmap instead of
 * filling an outline. Shape and Draw are const, yet they work in the one buffer, glyph slot and
 * stroker of Inner, so two calls on the same face must not overlap.
 */
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H
#include <hb.h>

#include <atomic>

#include "engine/assets/Assets.h"

namespace {

constexpr float kSlant = 0.2f;          // sideways for each step up
constexpr float kEmbolden = 1 / 24.f;   // of the font size
// Coloured letters fill more than the font size; made smaller they stand well between the others.
constexpr float kColoredSize = 0.85f;
// Fonts disagree widely about the room between lines; within these bounds a paragraph fits our panels.
constexpr float kTightestLines = 1.15f, kWidestLines = 1.3f;

// Counting starts at 1, so 0 stays free for the glyph atlas, whose key for the solid spot has face
// 0.
uint32_t NextNumber() {
    static std::atomic<uint32_t> last = 0;
    return ++last;
}

// Letters stay apart, so that a line can be written out one by one; and Comfortaa has a plainer "г" for Russian eyes.
constexpr hb_feature_t kFeatures[] = {
    {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('s', 's', '0', '1'), 1, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
};

// FreeType measures top upwards from the baseline, so top - height is the lower edge. With top 30,
// height 40 and a font size of 40 the picture starts at -0.25 and is 1 high.
Rect InParts(int left, int top, int width, int height, float fontPixels) {
    return {left / fontPixels, (top - height) / fontPixels, width / fontPixels, height / fontPixels};
}

// Each new pixel is the mean of those that it covers.
void Shrink(const FT_Bitmap& from, GlyphPicture& to) {
    to.pixels.resize(static_cast<size_t>(to.width) * to.height * 4);
    float stepX = static_cast<float>(from.width) / to.width, stepY = static_cast<float>(from.rows) / to.height;
    uint8_t* out = to.pixels.data();
    for (int y = 0; y < to.height; ++y) {
        for (int x = 0; x < to.width; ++x, out += 4) {
            // With 136 columns shrunk to 40 a step is 3.4, so pixel 1 covers 3.4 to 6.8: 0.6 of
            // column 3, columns 4 and 5 whole, and 0.8 of column 6. The bound keeps rounding from
            // reaching past the last column.
            float left = x * stepX, right = std::min<float>(left + stepX, from.width);
            float top = y * stepY, bottom = std::min<float>(top + stepY, from.rows);
            float sum[4] = {}, total = 0;
            for (int row = static_cast<int>(top); row < bottom; ++row) {
                for (int column = static_cast<int>(left); column < right; ++column) {
                    float share = (std::min(right, column + 1.f) - std::max<float>(left, column)) *
                                  (std::min(bottom, row + 1.f) - std::max<float>(top, row));
                    const uint8_t* pixel = from.buffer + row * from.pitch + column * 4;
                    for (int i = 0; i < 4; ++i) sum[i] += pixel[i] * share;
                    total += share;
                }
            }
            // FreeType stores blue, green, red, alpha, while GlyphPicture wants red first.
            constexpr int kFromBlueFirst[] = {2, 1, 0, 3};
            for (int i = 0; i < 4; ++i) out[i] = static_cast<uint8_t>(sum[kFromBlueFirst[i]] / total + 0.5f);
        }
    }
}

}   // namespace

static std::unique_ptr<FontFace> ReadFont(std::string_view bytes, const std::string&) {
    return FontFace::FromMemory(std::string(bytes));
}
static const AssetKind trueType(".ttf", ReadFont), openType(".otf", ReadFont);

// Neither library copies the bytes, so they must outlive the face and the font and stay unchanged
// where they are.
struct FontFace::Inner {
    std::string bytes;
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    hb_font_t* font = nullptr;
    hb_buffer_t* buffer = nullptr;
    float unit = 1;   // one design unit in parts of the font size

    // Runs also after an Open that stopped halfway, when members may still be null; HarfBuzz
    // accepts that by itself. The stroker uses the library's memory and has to go first.
    ~Inner() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(font);
        if (stroker) FT_Stroker_Done(stroker);
        if (library) FT_Done_FreeType(library);   // and its faces
    }

    bool Open(int indexInFile) {
        if (FT_Init_FreeType(&library) || FT_Stroker_New(library, &stroker)) return false;
        auto* data = reinterpret_cast<const FT_Byte*>(bytes.data());
        if (FT_New_Memory_Face(library, data, static_cast<FT_Long>(bytes.size()), indexInFile, &face)) return false;
        // A font without outlines is still of use when it brings bitmaps of at least one size.
        if (!FT_IS_SCALABLE(face) && face->num_fixed_sizes == 0) return false;
        hb_blob_t* blob = hb_blob_create(bytes.data(), static_cast<unsigned>(bytes.size()), HB_MEMORY_MODE_READONLY,
                                         nullptr, nullptr);
        hb_face_t* shaped = hb_face_create(blob, static_cast<unsigned>(indexInFile));
        font = hb_font_create(shaped);
        // A new HarfBuzz font works in design units: with 1000 of them to the font size, an
        // advance of 600 becomes 0.6.
        unit = 1.f / static_cast<float>(hb_face_get_upem(shaped));
        // The font holds its own reference to the face, and the face one to the blob, so both live
        // on until the font goes.
        hb_face_destroy(shaped);
        hb_blob_destroy(blob);
        buffer = hb_buffer_create();
        return true;
    }
};

FontFace::FontFace(std::unique_ptr<Inner> opened) : number(NextNumber()), inner(std::move(opened)) {
    FT_Face face = inner->face;
    isBold = face->style_flags & FT_STYLE_FLAG_BOLD;
    isColored = FT_HAS_COLOR(face);
    // Has to come before the measures below, which are multiplied by it. Shape uses it too, so
    // advances shrink along with the pictures.
    if (isColored) inner->unit *= kColoredSize;
    if (!FT_IS_SCALABLE(face)) return;
    // The descender is normally negative, so the difference adds both parts: 1000 and -400 of 1000
    // units make 1.4, which is held to 1.3.
    lineHeight = std::clamp((face->ascender - face->descender) * inner->unit, kTightestLines, kWidestLines);
    underlinePlace = static_cast<float>(face->underline_position) * inner->unit;
    underlineThickness = static_cast<float>(face->underline_thickness) * inner->unit;
    // The table may be missing, and it has the height of capitals from version 2 on; otherwise the
    // default stays.
    auto* details = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
    if (details && details->version >= 2 && details->sCapHeight > 0) capitalHeight = details->sCapHeight * inner->unit;
}

FontFace::~FontFace() = default;

std::unique_ptr<FontFace> FontFace::FromMemory(std::string bytes, int indexInFile) {
    auto inner = std::make_unique<Inner>();
    inner->bytes = std::move(bytes);
    if (!inner->Open(indexInFile)) return nullptr;
    return std::unique_ptr<FontFace>(new FontFace(std::move(inner)));
}

bool FontFace::Has(char32_t letter) const { return FT_Get_Char_Index(inner->face, letter) != 0; }

// Appends to `into` without clearing it. HarfBuzz gets the whole text but shapes just from..to, so
// letters at the edges know their neighbours and clusters count from the start of the text.
void FontFace::Shape(std::u32string_view text, size_t from, size_t to, std::string_view language,
                     std::vector<ShapedGlyph>& into) const {
    hb_buffer_t* buffer = inner->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), static_cast<int>(text.size()),
                        static_cast<unsigned>(from), static_cast<int>(to - from));
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    if (!language.empty())
        hb_buffer_set_language(buffer, hb_language_from_string(language.data(), static_cast<int>(language.size())));
    // Fills in what is still unset, so direction and language have to be set before it.
    hb_buffer_guess_segment_properties(buffer);   // the script
    hb_shape(inner->font, buffer, kFeatures, std::size(kFeatures));

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    auto scaled = [this](hb_position_t value) { return static_cast<float>(value) * inner->unit; };
    for (unsigned i = 0; i < count; ++i)
        into.push_back({infos[i].codepoint, infos[i].cluster, scaled(places[i].x_advance), {scaled(places[i].x_offset), scaled(places[i].y_offset)}});
}

bool FontFace::Draw(const GlyphLook& look, GlyphPicture& into) const {
    into.pixels.clear();
    if (isColored) return DrawColored(look, into);
    FT_Face face = inner->face;
    FT_Set_Pixel_Sizes(face, 0, look.pixels);
    if (FT_Load_Glyph(face, look.glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return false;
    FT_Outline* outline = &face->glyph->outline;
    // FreeType counts in 64ths of a pixel: at 48 pixels the strength is 2 pixels, given as 128.
    if (look.emboldened) FT_Outline_Embolden(outline, static_cast<FT_Pos>(look.pixels * kEmbolden * 64));
    if (look.slanted) {
        // In 16.16 fixed point, x gains 0.2 of y: a point 50 above the baseline moves 10 to the
        // right, and the baseline stays put.
        FT_Matrix slant = {0x10000, static_cast<FT_Fixed>(kSlant * 0x10000), 0, 0x10000};
        FT_Outline_Transform(outline, &slant);
    }
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph)) return false;
    if (look.grownQuarters > 0) {
        // A quarter of a pixel is 16 of 64 parts, so 3 quarters give a radius of 48. The outer
        // border alone is kept, and it replaces the glyph.
        FT_Stroker_Set(inner->stroker, look.grownQuarters * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&glyph, inner->stroker, false, true);
    }
    // On success the bitmap takes the outline's place in `glyph`, on failure the outline remains;
    // either way there is one glyph to release below.
    bool isDrawn = !FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true);
    if (isDrawn) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& bitmap = drawn->bitmap;
        into.width = static_cast<int>(bitmap.width);
        into.height = static_cast<int>(bitmap.rows);
        into.place = InParts(drawn->left, drawn->top, into.width, into.height, look.pixels);
        into.pixels.resize(static_cast<size_t>(into.width) * into.height);
        // Rows are copied singly because the pitch may be larger than the width.
        for (int y = 0; y < into.height; ++y)
            std::copy_n(bitmap.buffer + y * bitmap.pitch, into.width, into.pixels.data() + y * into.width);
    }
    FT_Done_Glyph(glyph);
    return isDrawn && !into.pixels.empty();
}

bool FontFace::DrawColored(const GlyphLook& look, GlyphPicture& into) const {
    FT_Face face = inner->face;
    // A stored bitmap has no outline to grow, so such a look is refused.
    if (look.grownQuarters > 0 || face->num_fixed_sizes == 0 || FT_Select_Size(face, 0)) return false;
    if (FT_Load_Glyph(face, look.glyph, FT_LOAD_COLOR)) return false;
    const FT_Bitmap& stored = face->glyph->bitmap;
    if (stored.pixel_mode != FT_PIXEL_MODE_BGRA || stored.width == 0 || stored.rows == 0) return false;

    int storedWidth = static_cast<int>(stored.width), storedHeight = static_cast<int>(stored.rows);
    // The font size at which the stored picture would be shown pixel for pixel: 109 pixels to the
    // em give about 128. At size 32 a picture 136 wide is then shrunk to 34.
    float storedSize = static_cast<float>(face->available_sizes[0].y_ppem) / 64 / kColoredSize;
    // Never enlarged: for larger sizes the stored pixels are kept, and `place` alone tells how big
    // they appear.
    float shrink = std::min(1.f, look.pixels / storedSize);
    into.width = std::max(1, static_cast<int>(std::lround(storedWidth * shrink)));
    into.height = std::max(1, static_cast<int>(std::lround(storedHeight * shrink)));
    // Taken from the stored measures, not the rounded new ones, so the letter keeps its exact
    // place at small sizes.
    into.place = InParts(face->glyph->bitmap_left, face->glyph->bitmap_top, storedWidth, storedHeight, storedSize);
    Shrink(stored, into);
    return true;
}
