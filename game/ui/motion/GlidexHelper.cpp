/*
 * Plays drawn flights: a set is looked up by its id, its move curve becomes a list of points, and
 * a tween follows them. At each step of that tween further curves set scale, angles and opacity.
 * This second part can also be hung on a tween made elsewhere, which is why DOPlay has two forms,
 * the first ending in the second.
 */
#include "game/ui/motion/GlidexHelper.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/UIGraphic.h"
#include "engine/ui/UIGroup.h"

using namespace CustomTween;

DESCRIBE(GlidexCurve) { type.Field<&GlidexCurve::curve>(); }
DESCRIBE(GlidexCurveSet) {
    type.Fields<&GlidexCurveSet::curveX, &GlidexCurveSet::curveY, &GlidexCurveSet::curveZ>();
}
DESCRIBE(GlidexMoveCurveSet) { type.Field<&GlidexMoveCurveSet::curve>(); }
DESCRIBE(GlidexAnimationSet) {
    type.Fields<&GlidexAnimationSet::id, &GlidexAnimationSet::duration, &GlidexAnimationSet::delay,
                &GlidexAnimationSet::pathType, &GlidexAnimationSet::easeCurve, &GlidexAnimationSet::scale,
                &GlidexAnimationSet::rotation, &GlidexAnimationSet::move, &GlidexAnimationSet::alpha>();
}
DESCRIBE(GlidexHelper) {
    type.Base<Asset>();
    type.Field<&GlidexHelper::sets>();
}

// The angle is that between the two places as seen from the origin, and its degrees are taken as radians. Odd, but the
// ways that designers drew were drawn with it.
void GlidexMoveCurveSet::BuildPathByAnimationCurves(Vec3 start, Vec3 end, std::vector<Vec3>& points) const {
    points = {start, end};
    // Fewer than two keys make no way, so the straight line from start to end remains.
    if (curve.keys.size() < 2) return;
    const Vec3 line = end - start;
    const float lengths = start.Length() * end.Length();
    // A place at the origin has no direction, so the angle is 0 instead of a division by zero. The
    // clamp catches rounding beyond 1, for which acos gives NaN.
    const float angle = lengths > 0 ? ToDegrees(std::acos(std::clamp(Dot(start, end) / lengths, -1.f, 1.f))) : 0;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    points.clear();
    for (const CurveKey& key : curve.keys) {
        const Vec3 side = line * key.value;
        // The key's value scales the line, which is then turned clockwise by the angle. From the
        // origin to (100, 0) the angle is 0, so time 0.5 and value 0.2 give (70, 0). The way meets
        // start and end exactly if its first key is (0, 0) and its last (1, 0).
        points.push_back(start + line * key.time + Vec3{side.x * cosine + side.y * sine, side.y * cosine - side.x * sine, 0});
    }
}

Tween GlidexAnimationSet::DOPlay(SceneObject* target, Vec3 start, Vec3 end, UIGraphic* graphic, UIGroup* group, SpriteRenderer* renderer) const {
    std::vector<Vec3> points;
    move.BuildPathByAnimationCurves(start, end, points);
    return DOPlay(Tween::Follow(target, Path(std::move(points), pathType), duration).Ease(easeCurve).After(delay), target, graphic, group, renderer);
}

Tween GlidexAnimationSet::DOPlay(Tween tween, SceneObject* target, UIGraphic* graphic, UIGroup* group, SpriteRenderer* renderer) const {
    // The set is copied because the steps run after this call has returned. The Refs are tested at
    // each step, as their objects may go before the tween ends.
    tween.OnStep([set = *this, target = Ref(target), graphic = Ref(graphic), group = Ref(group), renderer = Ref(renderer)](float progress) {
        // NaN would spread through the curves into scale, angles and opacity.
        if (std::isnan(progress)) return;
        if (target) {
            set.scale.DOPlay(progress, [&](Vec3 scale) { target->SetLocalScale(scale); });
            set.rotation.DOPlay(progress, [&](Vec3 angles) { target->SetLocalAngles(angles); });
        }
        set.alpha.DOPlay(progress, [&](float alpha) {
            if (graphic) graphic->color.a = alpha;
            if (group) group->opacity = alpha;
            if (renderer) renderer->color.a = alpha;
        });
    });
    return tween;
}

Tween GlidexHelper::Play(SceneObject* target, Vec3 start, Vec3 end, std::string_view id, UIGraphic* graphic, UIGroup* group, SpriteRenderer* renderer) const {
    // With duplicate ids the first set wins.
    auto set = std::find_if(sets.begin(), sets.end(), [&](const GlidexAnimationSet& one) { return one.id == id; });
    return set == sets.end() ? Tween() : set->DOPlay(target, start, end, graphic, group, renderer);
}
