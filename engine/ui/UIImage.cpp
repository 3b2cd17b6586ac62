/*
 * Turns a sprite, or a plain area without one, into the mesh of a UI graphic, and tells layouts
 * how large it wants to be. HasChanged compares the fields with the look kept in shown; BuildMesh
 * fits the area to the sprite's proportions where asked and leaves the geometry to PictureMesh.
 * Both go by ShownSprite, so a state sprite replaces the picture, but not NativeSize or the sizes
 * given to layouts.
 */
#include "engine/ui/UIImage.h"

#include "engine/base/Describe.h"

DESCRIBE(FillMethod) {
    type.Value("Horizontal", FillMethod::Horizontal);
    type.Value("Vertical", FillMethod::Vertical);
    type.Value("Radial90", FillMethod::Radial90);
    type.Value("Radial180", FillMethod::Radial180);
    type.Value("Radial360", FillMethod::Radial360);
}
DESCRIBE(FillOrigin) {
    type.Value("Bottom", FillOrigin::Bottom);
    type.Value("Left", FillOrigin::Left);
    type.Value("Top", FillOrigin::Top);
    type.Value("Right", FillOrigin::Right);
    type.Value("LowerLeft", FillOrigin::LowerLeft);
    type.Value("UpperLeft", FillOrigin::UpperLeft);
    type.Value("UpperRight", FillOrigin::UpperRight);
    type.Value("LowerRight", FillOrigin::LowerRight);
}
DESCRIBE(Fill) {
    type.Fields<&Fill::method, &Fill::origin, &Fill::clockwise, &Fill::amount>();
}
DESCRIBE(UIDrawing) {
    type.Value("Simple", UIDrawing::Simple);
    type.Value("Sliced", UIDrawing::Sliced);
    type.Value("Tiled", UIDrawing::Tiled);
    type.Value("Filled", UIDrawing::Filled);
}
DESCRIBE(UIImage) {
    type.Base<UIGraphic>();
    type.Fields<&UIImage::sprite, &UIImage::drawing, &UIImage::hasCenter, &UIImage::fill, &UIImage::keepsAspect,
                &UIImage::covers, &UIImage::borderScale>();
    type.Operation("SetNativeSize", &UIImage::SetNativeSize);
}

Vec2 UIImage::NativeSize() const { return sprite ? sprite->Size() * kUIPixelsPerUnit : Vec2{}; }
void UIImage::SetNativeSize() {
    // Without a sprite the rectangle keeps its size instead of shrinking to nothing.
    if (sprite) GetRect().SetSize(NativeSize());
}

// A sliced or tiled picture asks only for room for its borders. With borders of 10 and 14, 200
// pixels per unit and a scale of 1, that is 24 * 0.5 = 12.
UISizes UIImage::SizesAlong(Axis axis) {
    if (!sprite) return {};
    bool isStretched = drawing == UIDrawing::Sliced || drawing == UIDrawing::Tiled;
    float units = kUIPixelsPerUnit / sprite->pixelsPerUnit * borderScale;
    const SpriteBorder& border = sprite->border;
    if (axis == Axis::Horizontal) return {0, isStretched ? (border.left + border.right) * units : NativeSize().x};
    return {0, isStretched ? (border.bottom + border.top) * units : NativeSize().y};
}

Texture* UIImage::GetTexture() const {
    Sprite* now = ShownSprite();
    return now ? now->texture : nullptr;
}

bool UIImage::HasChanged() {
    // The fields are public and written without notice, so a change is found only by comparing.
    Look look{ShownSprite(), drawing, hasCenter, keepsAspect, covers, borderScale, fill};
    const Fill &f = fill, &g = shown.fill;
    bool same = look.sprite == shown.sprite && drawing == shown.drawing && hasCenter == shown.hasCenter &&
                keepsAspect == shown.keepsAspect && covers == shown.covers && borderScale == shown.borderScale && f.method == g.method &&
                f.origin == g.origin && f.clockwise == g.clockwise && f.amount == g.amount;
    shown = look;
    return !same;
}

void UIImage::BuildMesh(Mesh& mesh) {
    Sprite* now = ShownSprite();
    Rect area = GetRect().LocalRect();
    bool hasOneShape = drawing == UIDrawing::Simple || drawing == UIDrawing::Filled;
    // The checks on width and height keep the divisions below from dividing by zero.
    if (now && (keepsAspect || covers) && hasOneShape && now->rect.width > 0 && now->rect.height > 0 && area.height > 0) {
        float wanted = now->rect.width / now->rect.height;
        // A square sprite in 200 x 100 becomes 100 x 100; covers turns the choice round and gives
        // 200 x 200. The free room, negative when covering, is shared out by the pivot: at 0.5 the
        // first begins 50 further right, the second 50 lower.
        bool isWide = (area.width / area.height > wanted) != covers;
        Vec2 size = isWide ? Vec2{area.height * wanted, area.height} : Vec2{area.width, area.width / wanted};
        Vec2 free = area.Size() - size, pivot = GetRect().Pivot();
        area = {area.x + free.x * pivot.x, area.y + free.y * pivot.y, size.x, size.y};
    }
    // The same factor as in SizesAlong, so borders are drawn as large as layouts were told.
    float units = now ? kUIPixelsPerUnit / now->pixelsPerUnit * borderScale : 1;
    PictureMesh picture(mesh, area, now, color);
    switch (drawing) {
        case UIDrawing::Simple: return picture.Simple();
        case UIDrawing::Sliced: return picture.Sliced(units, hasCenter ? SliceCenter::Filled : SliceCenter::Empty);
        case UIDrawing::Tiled: return picture.Tiled(units);
        case UIDrawing::Filled: return picture.Filled(fill);
    }
}
