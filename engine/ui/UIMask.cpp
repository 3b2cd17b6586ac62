/*
 * Limits what is drawn between Begin and End to its object's rectangle or to the shape of its
 * graphics. A level rectangle is pushed as a clip; a turned one, or a shape, is drawn as a mask
 * first.
 */
#include "engine/ui/UIMask.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Batcher.h"
#include "engine/ui/UIGraphic.h"

DESCRIBE(UIMask) {
    type.Base<Component>();
    type.Fields<&UIMask::usesShape, &UIMask::showsGraphic>();
}

void UIMask::WhenEnabled() {
    UIRect& rect = UIRect::Of(*object);
    rect.parts.mask = this;
    rect.FamilyWasChanged();
}

void UIMask::WhenDisabled() {
    UIRect& rect = UIRect::Of(*object);
    rect.parts.mask = nullptr;
    rect.FamilyWasChanged();
}

void UIMask::Begin(Batcher& batcher) {
    UIRect& rect = UIRect::Of(*object);
    Vec3 c[4];
    rect.WorldCorners(c);
    // Level means that the left corners share x and the lower ones y, up to a thousandth of the
    // size.
    bool isTurned = std::abs(c[0].x - c[1].x) > 1e-3f * rect.Height() || std::abs(c[0].y - c[3].y) > 1e-3f * rect.Width();
    isCutOut = isTurned || (usesShape && !rect.parts.graphics.empty());
    if (!isCutOut) return batcher.PushClip(c[0], c[2]);

    batcher.BeginMask();
    if (usesShape)
        for (UIGraphic* graphic : rect.parts.graphics) graphic->Draw(batcher);
    else
        batcher.DrawQuad({{c[0]}, {c[1]}, {c[2]}, {c[3]}}, nullptr);
    batcher.BeginMasked();
}

// Goes by what Begin chose, so each Begin needs its End before the next.
void UIMask::End(Batcher& batcher) { isCutOut ? batcher.EndMasked() : batcher.PopClip(); }
