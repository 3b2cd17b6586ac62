#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "engine/base/Math.h"
#include "engine/text/GlyphAtlas.h"

// A picture in the middle of a sentence. Lengths are parts of the font size; it stands on the middle of the capitals.
struct TextIcon {
    Vec2 size = {1.1f, 1.1f};
    float advance = 1.2f;
};

// What all texts of a world have in common. Texts notice when any of it changes.
class Typography {
 public:
    explicit Typography(int pageSize = 2048) : atlas(pageSize) {}

    GlyphAtlas atlas;

    void SetLanguage(std::string language);              // a code such as "JA" or "ZH_CN"
    const std::string& Language() const { return language; }

    // "<style=price>" reads like the tags that the style names.
    void SetStyle(const std::string& name, std::string tags);
    const std::string* FindStyle(const std::string& name) const;

    // Answers how much room a picture takes; without an answer each is a square.
    void SetIcons(std::function<TextIcon(const std::string& name)> measure);
    TextIcon MeasureIcon(const std::string& name) const { return measureIcon ? measureIcon(name) : TextIcon{}; }

    int Changes() const { return changes; }

 private:
    std::string language = "EN";
    std::unordered_map<std::string, std::string> styles;
    std::function<TextIcon(const std::string&)> measureIcon;
    int changes = 0;
};
