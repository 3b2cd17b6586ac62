#include "engine/ui/UIText.h"

#include <limits>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/World.h"
#include "engine/text/Typography.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UIGlyphPages.h"

DESCRIBE(LetterStyle) {
    type.Fields<&LetterStyle::bold, &LetterStyle::italic, &LetterStyle::underlined, &LetterStyle::struck>();
}
DESCRIBE(UIText) {
    type.Base<UIGraphic>();
    type.Fields<&UIText::text, &UIText::font, &UIText::style, &UIText::readsTags, &UIText::marginLeft,
                &UIText::marginTop, &UIText::marginRight, &UIText::marginBottom, &UIText::size, &UIText::autoSize,
                &UIText::smallest, &UIText::largest, &UIText::align, &UIText::vertical, &UIText::wraps,
                &UIText::overflow, &UIText::letterSpacing, &UIText::lineSpacing, &UIText::gradient, &UIText::outline,
                &UIText::outlineColor, &UIText::visibleCharacters>();
}

// Words lie on something that catches the touch.
UIText::UIText() { catchesTouches = false; }

bool UIText::Update() {
    if (!layout) layout = std::make_unique<TextLayout>(World::Current().Part<Typography>());
    TextPaint::color = color;
    box = GetRect().LocalRect();
    return layout->Set(text, *this);
}

TextLayout& UIText::Layout() {
    Update();
    return *layout;
}

Vec2 UIText::PreferredSize() {
    return Layout().SizeFor(wraps ? GetRect().Width() : std::numeric_limits<float>::infinity());
}

UISizes UIText::SizesAlong(Axis axis) {
    if (axis == Axis::Horizontal) return {0, Layout().SizeFor(std::numeric_limits<float>::infinity()).x};
    return {0, PreferredSize().y};
}

// Letters are drawn for the size in which the text comes to rest, not for each one on the way.
void UIText::FollowScale() {
    constexpr int kFramesToRest = 3;
    object->ToWorld();
    if (std::exchange(seenPlace, object->PlaceVersion()) != object->PlaceVersion()) framesAtRest = 0;
    else if (framesAtRest <= kFramesToRest) ++framesAtRest;
    bool isFirst = shownPainting < 0;
    if (!isFirst && framesAtRest != kFramesToRest) return;
    UICanvas* canvas = UICanvas::Above(*object);
    if (!canvas) return;
    float scale = canvas->PixelsPerWorldUnit() * std::abs((isFirst ? canvas->Top()->object : object)->WorldScale().y);
    if (scale > 0) pixelsPerUnit = scale;
}

bool UIText::HasNewLook() {
    FollowScale();
    Update();
    layout->Quads();
    return std::exchange(shownPainting, layout->Paintings()) != layout->Paintings();
}

void UIText::AddQuad(Texture* texture, const Rect& place, Vec2 uvLowerLeft, Vec2 uvUpperRight, const Color32 (&colors)[4]) {
    if (!pieceCount || pieces[pieceCount - 1].texture != texture) {
        if (pieces.size() == pieceCount) pieces.emplace_back();
        pieces[pieceCount].texture = texture;
        pieces[pieceCount++].mesh.Clear();
    }
    Mesh& mesh = pieces[pieceCount - 1].mesh;
    auto first = static_cast<uint32_t>(mesh.vertices.size());
    auto add = [&](float x, float y, float u, float v, Color32 tint) {
        mesh.vertices.push_back({{x, y}, {u, v}, {(x - box.x) / box.width, (y - box.y) / box.height}, tint});
    };
    add(place.x, place.y, uvLowerLeft.x, uvLowerLeft.y, colors[0]);
    add(place.x, place.Top(), uvLowerLeft.x, uvUpperRight.y, colors[1]);
    add(place.Right(), place.Top(), uvUpperRight.x, uvUpperRight.y, colors[2]);
    add(place.Right(), place.y, uvUpperRight.x, uvLowerLeft.y, colors[3]);
    mesh.JoinQuad(first);
}

void UIText::Rebuild() {
    World& world = World::Current();
    pieceCount = 0;
    auto& pages = world.Part<UIGlyphPages>();
    for (const TextQuad& quad : layout->Quads()) AddQuad(pages.At(quad.page), quad.place, quad.uvLowerLeft, quad.uvUpperRight, quad.colors);
    for (const TextPicture& picture : layout->Pictures()) {
        auto* sprite = world.Part<Assets>().Get<Sprite>(picture.name);
        if (!sprite) continue;
        Rect uv = sprite->OuterUV();
        AddQuad(sprite->texture, picture.place, {uv.x, uv.y}, {uv.Right(), uv.Top()}, {picture.color, picture.color, picture.color, picture.color});
    }
    for (size_t i = 0; i < pieceCount; ++i) ApplyEffects(pieces[i].mesh);
}

void UIText::Draw(Batcher& batcher) {
    for (size_t i = 0; i < pieceCount; ++i) DrawMesh(batcher, pieces[i].mesh, pieces[i].texture, material);
}
