#pragma once

#include <memory>
#include <string>

#include "engine/text/TextLayout.h"
#include "engine/ui/UIGraphic.h"
#include "engine/ui/UISizes.h"

// Words in a rectangle. How they look are the fields of TextSettings: font, size, align, outline, visibleCharacters.
// A picture in a sentence is a sprite, by its name: "<sprite=icon-coin>".
class UIText : public UIGraphic, public TextSettings, public UISizeGiver {
 public:
    UIText();
    std::string text;
    using UIGraphic::color;

    Vec2 PreferredSize();                // on one line, or as wide as its rectangle when it wraps
    int CharacterCount() { return Layout().CharacterCount(); }
    int LineCount() { return Layout().LineCount(); }
    float FontSize() { return Layout().FontSize(); }   // the chosen one, when it sizes itself
    TextLayout& Layout();                // with all changes up to now

    UISizes SizesAlong(Axis axis) override;

 protected:
    bool HasChanged() override { return Update(); }
    bool HasNewLook() override;
    void BuildMesh(Mesh&) override {}    // it has several
    void Rebuild() override;
    void Draw(Batcher& batcher) override;

 private:
    // Letters and pictures that follow each other and share a texture.
    struct Piece {
        Ref<Texture> texture;
        Mesh mesh;
    };
    bool Update();
    void FollowScale();
    void AddQuad(Texture* texture, const Rect& place, Vec2 uvLowerLeft, Vec2 uvUpperRight, const Color32 (&colors)[4]);

    std::unique_ptr<TextLayout> layout;
    std::vector<Piece> pieces;
    size_t pieceCount = 0;               // of those in use; the others keep their memory
    int shownPainting = -1;
    uint32_t seenPlace = 0;
    int framesAtRest = 0;
};
