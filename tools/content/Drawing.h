#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/graphics/Image.h"
#include "tools/content/Cache.h"
#include "tools/content/Settings.h"

// How a drawing becomes a sprite. Lengths are units of the drawing.
struct DrawingSettings {
    float scale = 1;          // pixels for each unit
    float worldUnit = 100;    // so long is one unit of the world
    Vec2 pivot{0.5f, 0.5f};   // in parts of the drawing, from the lower left
    Vec4 border;              // left, bottom, right and top parts that keep their size when it is stretched
    bool mipmaps = false;     // for what is also shown much smaller than it is
    bool repeats = false;     // it fills areas again and again
    bool moves = false;       // its groups become parts of a figure; joints in the drawing say the same
    std::string sheet;        // drawings of a folder with the same one share a texture; "*" is the first word of the name
    bool alone = false;       // it has a texture of its own, for what is seldom seen together with others
};

// The atlas.json files of a bundle: {"button-*": {"border": [56, 0, 56, 0]}, ...}. A file counts for its folder and
// those below; what is written later wins.
class DrawingRules {
 public:
    void Read(const std::string& folder, const std::string& place, std::string_view source, Mistakes& mistakes);
    DrawingSettings For(const std::string& path, Mistakes& mistakes);
    void ReportUnused(Mistakes& mistakes) const;   // a name with a slip of the pen fits no drawing

 private:
    struct Rule {
        std::string folder, place;
        Json settings;   // its name is the pattern
        bool isUsed = false;
    };
    std::vector<Rule> rules;
};

// A picture on its way into a texture.
struct Picture {
    std::string path;            // of the sprite, within the bundle
    std::string folder, place;   // of the drawing: within the bundle ("ui/", or nothing), and for people
    Image image;
    DrawingSettings settings;   // pivot in parts of this picture
};

// Draws with the colours of the shared palette.
class Painter {
 public:
    Painter(std::string palette, const Cache& cache);
    Image Draw(const std::string& drawing, float scale) const;   // throws std::runtime_error
    const std::string& Palette() const { return palette; }
    void CheckColors(const std::string& place, std::string_view drawing, Mistakes& mistakes) const;

 private:
    std::string palette;
    std::set<std::string, std::less<>> colors;
    const Cache& cache;
};
