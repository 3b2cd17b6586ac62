#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/text/FontFace.h"

// A link in the chain of fonts that write one kind of text.
struct FontLink {
    Ref<FontFace> regular, bold;          // either may be missing
    std::vector<std::string> languages;   // none: for every language
    float grown = 0;                      // thin letters gain so much on all sides, in parts of the font size
};

struct FontChoice {
    FontFace* face = nullptr;
    float grown = 0;
};

// What a text names as its font. Each character is drawn by the first face in the chain that has it: the park's own
// letters, then the Chinese, Japanese or Korean ones of the text's language, then those of the other languages and
// the coloured emoji. A language's letters may arrive with a later bundle; texts then write themselves anew.
class FontFamily : public Asset {
 public:
    // For a language the newest letters count first. Bold ones alone join the newest that have none.
    void Add(FontLink link);
    bool Has(const FontFace& face) const;
    void WhenLoaded() override { ++changes; }
    bool IsEmpty() const;            // while none of its faces is there, it writes nothing
    int Changes() const { return changes; }

    FontChoice Pick(std::u32string_view character, std::string_view language, bool bold) const;
    // A text keeps its line height whatever is written: the first face and the language's own decide it.
    float LineHeight(std::string_view language) const;
    float CapitalHeight() const;

 private:
    friend struct Description;
    std::vector<FontLink> chain;
    int changes = 0;
};
