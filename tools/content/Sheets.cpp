#include "tools/content/Sheets.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <map>

#include "engine/graphics/Texture.h"

namespace {

constexpr int kLargest = 2048;   // what every phone can hold
constexpr int kAlone = 1000;     // pictures this wide or high leave too much empty beside them

struct Spot {
    int x = 0, y = 0;   // of the picture itself, inside its margin
};

// A picture with its margin, and within it the part that is not clear.
struct Shape {
    int width, height, left, right, bottom, top;

    Shape(const Image& image, int margin)
        : width(image.width + 2 * margin), height(image.height + 2 * margin), left(width), right(0), bottom(height), top(0) {
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x)
                if (image.pixels[(static_cast<size_t>(y) * image.width + x) * 4 + 3]) {
                    left = std::min(left, x ? x + margin : 0), right = std::max(right, x + 1 < image.width ? x + 1 + margin : width);
                    bottom = std::min(bottom, y ? y + margin : 0), top = std::max(top, y + 1 < image.height ? y + 1 + margin : height);
                }
    }
    bool IsClear() const { return left >= right; }
};

// Pictures stand on each other, each as low as it can. Nobody's paint lies in another one's rectangle, but where both
// are clear they overlap.
class Sheet {
 public:
    explicit Sheet(int width) : columns(static_cast<size_t>(width / kStep)) {}

    bool Place(const Shape& shape, Spot& spot) {
        const int last = Width() - (shape.width + kStep - 1) / kStep * kStep;
        int lowest = kLargest - shape.height + 1, best = -1;
        for (int x = 0; x <= last; x += kStep)
            if (int y = RestingPlace(shape, x); y < lowest) lowest = y, best = x;
        if (best < 0) return false;
        spot = {best, lowest};
        height = std::max(height, lowest + shape.height);
        Raise(&Column::taken, best, best + shape.width, lowest + shape.height);
        if (!shape.IsClear()) Raise(&Column::painted, best + shape.left, best + shape.right, lowest + shape.top);
        return true;
    }
    int Width() const { return static_cast<int>(columns.size()) * kStep; }
    int Height() const { return (height + 3) / 4 * 4; }

 private:
    static constexpr int kStep = 4;
    struct Column {
        int taken = 0, painted = 0;   // up to here, by a rectangle and by the paint in one
    };

    int RestingPlace(const Shape& shape, int x) const {
        int y = 0;
        for (int i = x / kStep; i * kStep < x + shape.width; ++i) {
            y = std::max(y, columns[static_cast<size_t>(i)].painted);
            const bool isPainted = i * kStep + kStep > x + shape.left && i * kStep < x + shape.right;
            if (isPainted) y = std::max(y, columns[static_cast<size_t>(i)].taken - shape.bottom);
        }
        return y;
    }
    void Raise(int Column::*top, int from, int to, int height) {
        for (int i = from / kStep; i * kStep < to; ++i) columns[static_cast<size_t>(i)].*top = std::max(columns[static_cast<size_t>(i)].*top, height);
    }

    std::vector<Column> columns;
    int height = 0;
};

// Nearly square, but no narrower than the widest picture.
int WidthFor(const std::vector<Picture*>& pictures, int margin) {
    int64_t area = 0;
    int width = 64, widest = 0;
    for (Picture* picture : pictures) {
        const Shape shape(picture->image, margin);
        if (!shape.IsClear()) area += int64_t{shape.right - shape.left} * (shape.top - shape.bottom);
        widest = std::max(widest, shape.width);
    }
    while (width < kLargest && (width < widest || int64_t{width} * width < area)) width *= 2;
    return width;
}

// The margin repeats the picture's edge, so that smooth drawing never mixes in a neighbour.
void Copy(const Image& from, Image& to, Spot spot, int margin) {
    auto put = [](uint8_t* target, const uint8_t* source, size_t pixels) {
        for (size_t i = 0; i < pixels * 4; i += 4)
            if (source[i + 3]) std::memcpy(target + i, source + i, 4);   // a neighbour may reach in where this one is clear
    };
    for (int y = -margin; y < from.height + margin; ++y) {
        const uint8_t* source = &from.pixels[static_cast<size_t>(std::clamp(y, 0, from.height - 1)) * from.width * 4];
        uint8_t* target = &to.pixels[(static_cast<size_t>(spot.y + y) * to.width + spot.x) * 4];
        put(target, source, static_cast<size_t>(from.width));
        for (int x = 1; x <= margin; ++x) {
            put(target - x * 4, source, 1);
            put(target + (from.width - 1 + x) * 4, source + (from.width - 1) * 4, 1);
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
        textures.emplace_back(picture.path, PackedTexture(picture.image, settings.mipmaps ? Filter::Mipmapped : Filter::Smooth,
                                                          settings.repeats ? Wrap::Repeat : Wrap::Clamp));
    }

    void AddTogether(const std::string& subject, bool mipmaps, std::vector<Picture*> pictures) {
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
                if (sheet.Place(Shape(picture->image, margin), spot))
                    placed.push_back({picture, {spot.x + margin, spot.y + margin}});
                else left.push_back(picture);
            }
            pictures = std::move(left);

            Image whole(sheet.Width(), sheet.Height());
            const std::string name = fmt::format("{}sheet-{}", subject, textures.size() + 1);
            for (auto& [picture, spot] : placed) {
                Copy(picture->image, whole, spot, margin);
                AddSprite(*picture, name, spot);
            }
            textures.emplace_back(name, PackedTexture(whole, mipmaps ? Filter::Mipmapped : Filter::Smooth));
        }
    }

    // Behind all sprites, so that small files lie together in the bundle.
    void AddTextures() {
        for (auto& [path, texture] : textures) writer.Add(path, ".texture", path, texture.about);
        for (auto& [path, texture] : textures) writer.Add(path, ".pixels", path, texture.pixels);
    }

 private:
    void AddSprite(const Picture& picture, const std::string& texture, Spot spot) {
        writer.Add(picture.path, ".sprite", picture.place, SpriteJson(picture, texture, spot));
    }

    BundleWriter& writer;
    std::vector<std::pair<std::string, PackedTexture>> textures;
};

}   // namespace

// "jars/" and "mower/" of one folder are seen in different levels, so they lie apart.
static std::string SubjectOf(const Picture& picture) {
    std::string subject = picture.settings.sheet;
    if (subject.empty()) return picture.folder;
    const std::string name = picture.path.substr(picture.folder.size());
    if (subject == "*") subject = name.substr(0, name.find_first_of("-/"));
    return picture.folder + subject + "/";
}

void AddPictures(std::vector<Picture>& pictures, BundleWriter& writer) {
    Sheets sheets(writer);
    std::map<std::pair<std::string, bool>, std::vector<Picture*>> groups;   // by subject, and whether they have mipmaps
    for (Picture& picture : pictures) {
        bool isLarge = picture.image.width >= kAlone || picture.image.height >= kAlone;
        if (isLarge || picture.settings.repeats || picture.settings.alone) sheets.AddAlone(picture);
        else groups[{SubjectOf(picture), picture.settings.mipmaps}].push_back(&picture);
    }
    for (auto& [key, group] : groups) sheets.AddTogether(key.first, key.second, group);
    sheets.AddTextures();
}
