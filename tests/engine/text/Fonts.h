/*
 * Opens the fonts installed under /usr/share/fonts and joins them into two families, one for
 * titles and one for running text. The faces are opened as the members are initialised, and the
 * constructor then adds them to the families by plain pointer. The faces therefore have to live as
 * long as the families.
 */
#pragma once

#include <fstream>
#include <iterator>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/text/FontFamily.h"

// The installed fonts, joined as the game joins them.
struct Fonts {
    std::unique_ptr<FontFace> comfortaa = Open("truetype/comfortaa/Comfortaa-Bold.ttf");
    std::unique_ptr<FontFace> noto = Open("truetype/noto/NotoSans-Regular.ttf");
    std::unique_ptr<FontFace> notoBold = Open("truetype/noto/NotoSans-Bold.ttf");
    struct East {
        const char* language;
        std::unique_ptr<FontFace> regular, bold;
    } east[3] = {OpenEast("JA", 0), OpenEast("KO", 1), OpenEast("ZH_CN", 2)};
    std::unique_ptr<FontFace> emoji = Open("truetype/noto/NotoColorEmoji.ttf");
    // Declared after the faces, so they are destroyed before the faces they point to.
    FontFamily title, running;

    Fonts() {
        title.Add({nullptr, comfortaa.get(), {}, 0.0175f});
        running.Add({noto.get(), notoBold.get(), {}});
        for (FontFamily* family : {&title, &running}) {
            bool isTitle = family == &title;   // whose letters are bold throughout
            // Each face is tied to its language, since Japanese, Korean and Chinese may draw the
            // same character differently.
            for (East& each : east)
                family->Add({isTitle ? nullptr : each.regular.get(), each.bold.get(), {each.language}});
            family->Add({emoji.get(), nullptr, {}});
        }
    }

    static std::string Bytes(const std::string& path) {
        std::ifstream file("/usr/share/fonts/" + path, std::ios::binary);
        // A missing font stops the test with its path instead of passing empty bytes on.
        if (!file) throw std::runtime_error("not installed: " + path);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    // The index selects one face of a .ttc collection, which holds several; a .ttf has just number
    // 0.
    static std::unique_ptr<FontFace> Open(const std::string& path, int index = 0) {
        return FontFace::FromMemory(Bytes(path), index);
    }
    static East OpenEast(const char* language, int index) {
        std::string start = "opentype/noto/NotoSansCJK-";
        return {language, Open(start + "Regular.ttc", index), Open(start + "Bold.ttc", index)};
    }
};

// Opened once for all tests; nothing in them changes.
inline Fonts& InstalledFonts() {
    // Made at the first call. If a font is missing, the exception leaves it unmade, and the next
    // call tries again.
    static Fonts fonts;
    return fonts;
}
