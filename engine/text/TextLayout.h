#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/text/TextPainter.h"
#include "engine/text/TextSettings.h"

class Typography;

// A text in its box. It works only when something changed and someone asks: whoever sets the same text every frame
// pays for a comparison.
class TextLayout {
 public:
    explicit TextLayout(Typography& typography) : typography(typography) {}

    bool Set(std::string_view text, const TextSettings& settings);   // true when its lines may be other ones now

    // The room that the text takes, margins included, when its box may be so wide.
    Vec2 SizeFor(float width);
    float FontSize();          // the chosen one, when the text sizes itself
    int CharacterCount();      // as a person counts them, without tags; a picture is one
    int LineCount();
    Rect Bounds();             // of the lines as they stand

    // For typing: the place before a character, without width; and the character before which a tap falls.
    Rect CaretBefore(int character);
    int CaretAt(Vec2 point);

    // Asked every frame while the text is shown.
    const std::vector<TextQuad>& Quads();
    const std::vector<TextPicture>& Pictures();
    int Paintings() const { return paintings; }   // grows whenever these two changed

 private:
    enum class Stage { Nothing, Shaped, Placed, Painted };
    void Reach(Stage wanted);
    bool IsOutdated() const;
    void Shape();
    void Place();
    LineRules RulesFor(float fontSize, float width) const;
    float LargestFit(Vec2 room);
    Vec2 Room() const;

    Typography& typography;
    std::string source;
    TextSettings settings;

    Stage done = Stage::Nothing;
    int paintings = 0;
    int typographyChanges = -1, familyChanges = -1, atlasCleared = -1;
    RichText rich;
    PlacedText placed;
    PaintedText painted;

    std::vector<TextLine> tried;
    float askedWidth = -1;     // the last question to SizeFor
    Vec2 answeredSize;
};
