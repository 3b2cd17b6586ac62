#include "tools/content/Sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <map>

#include "engine/graphics/Texture.h"

namespace {

constexpr int kWidest = 2048, kHighest = 4096;   // what every phone can hold
constexpr int kAlone = 1000;                     // pictures this wide or high leave too much empty beside them

struct Spot {
    int x = 0, y = 0;   // of the picture itself, inside its margin
};

// Pictures stand on each other, each as low as it can: `tops` says how high every column is filled.
class Sheet {
 public:
    explicit Sheet(int width) : tops(static_cast<size_t>(width / kStep)) {}

    bool Place(int width, int height, Spot& spot) {
        const auto columns = (width + kStep - 1) / kStep;
        int lowest = kHighest;
        auto best = tops.end();
        for (auto at = tops.begin(); tops.end() - at >= columns; ++at) {
            int filled = *std::max_element(at, at + columns);
            if (filled < lowest) lowest = filled, best = at;
        }
        if (best == tops.end() || lowest + height > kHighest) return false;
        std::fill(best, best + columns, lowest + height);
        spot = {static_cast<int>(best - tops.begin()) * kStep, lowest};
        return true;
    }
    int Width() const { return static_cast<int>(tops.size()) * kStep; }
    int Height() const { return (*std::max_element(tops.begin(), tops.end()) + 3) / 4 * 4; }

 private:
    static constexpr int kStep = 4;
    std::vector<int> tops;
};

// Nearly square, but no narrower than the widest picture.
int WidthFor(const std::vector<Picture*>& pictures, int margin) {
    int64_t area = 0;
    int width = 64, widest = 0;
    for (Picture* picture : pictures) {
        int w = picture->image.width + 2 * margin, h = picture->image.height + 2 * margin;
        area += int64_t{w} * h;
        widest = std::max(widest, w);
    }
    while (width < kWidest && (width < widest || int64_t{width} * width < area)) width *= 2;
    return width;
}

// The margin repeats the picture's edge, so that smooth drawing never mixes in a neighbour.
void Copy(const Image& from, Image& to, Spot spot, int margin) {
    for (int y = -margin; y < from.height + margin; ++y) {
        const uint8_t* source = &from.pixels[static_cast<size_t>(std::clamp(y, 0, from.height - 1)) * from.width * 4];
        uint8_t* target = &to.pixels[(static_cast<size_t>(spot.y + y) * to.width + spot.x) * 4];
        std::memcpy(target, source, static_cast<size_t>(from.width) * 4);
        for (int x = 1; x <= margin; ++x) {
            std::memcpy(target - x * 4, source, 4);
            std::memcpy(target + (from.width - 1 + x) * 4, source + (from.width - 1) * 4, 4);
        }
    }
}

std::string SpriteJson(const Picture& picture, const std::string& texture, Spot spot) {
    const DrawingSettings& settings = picture.settings;
    const Vec4& border = settings.border;
    const float scale = settings.scale;
    return fmt::format(
        R"({{"type": "Sprite", "texture": "{}", "rect": [{}, {}, {}, {}], "pivot": [{}, {}], "pixelsPerUnit": {}, )"
        R"("border": {{"left": {}, "bottom": {}, "right": {}, "top": {}}}}})",
        texture, spot.x, spot.y, picture.image.width, picture.image.height, settings.pivot.x, settings.pivot.y,
        settings.worldUnit * scale, border.x * scale, border.y * scale, border.z * scale, border.w * scale);
}

class Sheets {
 public:
    explicit Sheets(BundleWriter& writer) : writer(writer) {}

    void AddAlone(const Picture& picture) {
        const DrawingSettings& settings = picture.settings;
        AddSprite(picture, picture.path, {});
        textures.emplace_back(picture.path,
                              Texture::Pack(picture.image, settings.mipmaps ? Filter::Mipmapped : Filter::Smooth,
                                            settings.repeats ? Wrap::Repeat : Wrap::Clamp));
    }

    void AddTogether(const std::string& folder, bool mipmaps, std::vector<Picture*> pictures) {
        const int margin = mipmaps ? 8 : 2;
        std::stable_sort(pictures.begin(), pictures.end(), [](Picture* a, Picture* b) {
            return std::pair(a->image.height, a->image.width) > std::pair(b->image.height, b->image.width);
        });
        while (!pictures.empty()) {
            Sheet sheet(WidthFor(pictures, margin));
            std::vector<std::pair<Picture*, Spot>> placed;
            std::vector<Picture*> left;
            for (Picture* picture : pictures) {
                Spot spot;
                if (sheet.Place(picture->image.width + 2 * margin, picture->image.height + 2 * margin, spot))
                    placed.push_back({picture, {spot.x + margin, spot.y + margin}});
                else left.push_back(picture);
            }
            pictures = std::move(left);

            Image whole(sheet.Width(), sheet.Height());
            const std::string name = fmt::format("{}sheet-{}", folder, textures.size() + 1);
            for (auto& [picture, spot] : placed) {
                Copy(picture->image, whole, spot, margin);
                AddSprite(*picture, name, spot);
            }
            textures.emplace_back(name, Texture::Pack(whole, mipmaps ? Filter::Mipmapped : Filter::Smooth));
        }
    }

    // Behind all sprites, so that small files lie together in the bundle.
    void AddTextures() {
        for (auto& [path, bytes] : textures) writer.Add(path, ".texture", path, bytes);
    }

 private:
    void AddSprite(const Picture& picture, const std::string& texture, Spot spot) {
        writer.Add(picture.path, ".sprite", picture.place, SpriteJson(picture, texture, spot));
    }

    BundleWriter& writer;
    std::vector<std::pair<std::string, std::string>> textures;
};

}   // namespace

void AddPictures(std::vector<Picture>& pictures, BundleWriter& writer) {
    Sheets sheets(writer);
    std::map<std::pair<std::string, bool>, std::vector<Picture*>> groups;   // by folder, and whether they have mipmaps
    for (Picture& picture : pictures) {
        bool isLarge = picture.image.width >= kAlone || picture.image.height >= kAlone;
        if (isLarge || picture.settings.repeats) sheets.AddAlone(picture);
        else groups[{picture.folder, picture.settings.mipmaps}].push_back(&picture);
    }
    for (auto& [key, group] : groups) sheets.AddTogether(key.first, key.second, group);
    sheets.AddTextures();
}
