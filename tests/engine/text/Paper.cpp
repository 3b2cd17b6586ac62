/*
 * Paints laid-out text into an array of colours in memory and saves it as a PNG, so a test can
 * look at text with no graphics device. Write walks the quads of a layout and gives each to Draw
 * with its atlas page; Draw samples and tints, and both Draw and Fill end in Blend, which alone
 * changes pixels after construction. Callers count y upwards, while rows are stored from the top
 * down, so Blend and At turn y over.
 */
#include "tests/engine/text/Paper.h"

#include <png.h>

#include <stdexcept>

Paper::Paper(int width, int height, Color color) : width(width), height(height), pixels(width * height, color) {}

// The place must lie on the sheet, since nothing is checked here; fractions are cut off. On a
// sheet 1920 high, y = 0 reads stored row 1919.
Color Paper::At(Vec2 place) const {
    return pixels[(height - 1 - static_cast<int>(place.y)) * width + static_cast<int>(place.x)];
}

// The new colour comes already multiplied by its alpha, so only the old one is weakened: {0.5, 0,
// 0, 0.5} over white gives {1, 0.5, 0.5}. Alpha is set to 1, so the sheet stays opaque. Pixels off
// the sheet are skipped, which lets callers pass areas that hang over the edge.
void Paper::Blend(int x, int y, Color over) {
    if (x < 0 || x >= width || y < 0 || y >= height) return;
    Color& under = pixels[(height - 1 - y) * width + x];
    under = {over.r + under.r * (1 - over.a), over.g + under.g * (1 - over.a), over.b + under.b * (1 - over.a), 1};
}

void Paper::Fill(Rect area, Color color) {
    for (int y = static_cast<int>(area.y); y < area.Top(); ++y)
        for (int x = static_cast<int>(area.x); x < area.Right(); ++x)
            Blend(x, y, {color.r * color.a, color.g * color.a, color.b * color.a, color.a});
}

void Paper::Write(TextLayout& text, const GlyphAtlas& atlas) {
    for (const TextQuad& quad : text.Quads()) Draw(quad, atlas.PageAt(quad.page));
    // Icons have no image here, so an orange block marks their place; of their own colour only the
    // alpha counts.
    for (const TextPicture& picture : text.Pictures())
        Fill(picture.place, Color{0.9f, 0.6f, 0.1f, Color::From(picture.color).a});
}

static Color Texel(const GlyphAtlas::Page& page, int x, int y) {
    // Draw asks for neighbours one step beyond the page when it samples at its border; they repeat
    // the edge texel.
    x = std::clamp(x, 0, page.size - 1), y = std::clamp(y, 0, page.size - 1);
    const uint8_t* at = page.pixels.data() + (static_cast<size_t>(y) * page.size + x) * (page.isColored ? 4 : 1);
    if (!page.isColored) return Color{1, 1, 1, 1} * (*at / 255.f);
    return {at[0] / 255.f, at[1] / 255.f, at[2] / 255.f, at[3] / 255.f};
}

void Paper::Draw(const TextQuad& quad, const GlyphAtlas::Page& page) {
    const Rect& place = quad.place;
    for (int y = static_cast<int>(std::floor(place.y)); y < place.Top(); ++y) {
        for (int x = static_cast<int>(std::floor(place.x)); x < place.Right(); ++x) {
            // Where the centre of the pixel falls within the quad, from 0 to 1: for a quad 4 wide
            // at x = 10.25, pixel 10 gives (10.5 - 10.25) / 4 = 0.0625.
            float right = (x + 0.5f - place.x) / place.width, up = (y + 0.5f - place.y) / place.height;
            if (right < 0 || right > 1 || up < 0 || up > 1) continue;
            // Texel centres lie at halves, hence the 0.5: a position of 3.0 on the page becomes
            // 2.5, an even mix of texels 2 and 3.
            float u = (quad.uvLowerLeft.x + (quad.uvUpperRight.x - quad.uvLowerLeft.x) * right) * page.size - 0.5f;
            float v = (quad.uvLowerLeft.y + (quad.uvUpperRight.y - quad.uvLowerLeft.y) * up) * page.size - 0.5f;
            int column = static_cast<int>(std::floor(u)), row = static_cast<int>(std::floor(v));
            Color texel = Lerp(Lerp(Texel(page, column, row), Texel(page, column + 1, row), u - column),
                               Lerp(Texel(page, column, row + 1), Texel(page, column + 1, row + 1), u - column), v - row);
            auto corner = [&](int i) { return Color::From(quad.colors[i]); };
            // Corners run from the lower left to the upper left, upper right and lower right, so 0
            // and 3 make the bottom edge, 1 and 2 the top.
            Color tint = Lerp(Lerp(corner(0), corner(3), right), Lerp(corner(1), corner(2), right), up);
            Blend(x, y, texel * Color{tint.r * tint.a, tint.g * tint.a, tint.b * tint.a, tint.a});
        }
    }
}

void Paper::Save(const std::string& path) const {
    // The stored order, top row first, is the one PNG wants, so nothing is turned over here. The
    // row stride of 0 below tells libpng that the rows are packed without gaps.
    std::vector<Color32> bytes(pixels.begin(), pixels.end());
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    if (!png_image_write_to_file(&image, path.c_str(), 0, bytes.data(), 0, nullptr))
        throw std::runtime_error("cannot write " + path);
}
