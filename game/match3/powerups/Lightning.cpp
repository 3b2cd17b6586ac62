/*
 * Draws electric bolts as a line between two moving objects and retires them when an end is gone.
 * Create fills in the ends, the bend count and the colours, which WhenStarted then reads. In each
 * frame the base class refreshes the end positions, the jagged bolt scatters its inner points
 * around the straight line, and the virtual Show hands the result to the renderer, directly or
 * through a smoothing curve.
 */
#include "game/match3/powerups/Lightning.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/LineRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"

using Match3Engine::Constants;

DESCRIBE(LightningBase) {
    type.Base<Component>();
    type.Fields<&LightningBase::start, &LightningBase::end, &LightningBase::bend, &LightningBase::startColor,
                &LightningBase::endColor, &LightningBase::sortingLayer, &LightningBase::sortingOrder>();
}
DESCRIBE(Lightning) {
    type.Base<LightningBase>();
    type.Fields<&Lightning::setColors, &Lightning::frequency>();
}
DESCRIBE(SmoothLightning1) {
    type.Base<Lightning>();
    type.Field<&SmoothLightning1::smoothness>();
}

void LightningBase::TakeLine() {
    line = Get<LineRenderer>();
    line->sortingLayer = sortingLayer;
    line->sortingOrder = sortingOrder;
    // The number of inner points is settled here, so a later change of bend has no effect. A
    // negative bend counts as 0 and gives a straight line.
    bendPoint.assign(static_cast<size_t>(std::max(bend, 0)), Vec3());
}

void LightningBase::Fade() {
    // FollowEnds calls this in each frame in which an end is missing; the exchanged flag lets only
    // the first call start the fade.
    if (!std::exchange(destroing, true)) Run(FadeOut());
}

void LightningBase::FollowEnds() {
    if (!start || !end || !start->IsActiveInScene() || !end->IsActiveInScene()) Fade();
    // a and b keep their last values from here on, so the bolt fades where it last lay.
    if (destroing) return;
    a = start->Position();
    b = end->Position();
}

// --- jagged

Lightning* Lightning::Create(int bend, SceneObject* start, SceneObject* end) {
    auto* bolt = ContentAssistant::main->GetItem<Lightning>(Constants::LIGHTNING);
    if (!bolt) return nullptr;
    bolt->bend = bend;
    bolt->start = start;
    bolt->end = end;
    bolt->setColors = false;
    return bolt;
}
Lightning* Lightning::Create(int bend, SceneObject* start, SceneObject* end, Color color) {
    return Create(bend, start, end, color, color);
}
Lightning* Lightning::Create(int bend, SceneObject* start, SceneObject* end, Color startColor, Color endColor) {
    Lightning* bolt = Create(bend, start, end);
    if (!bolt) return nullptr;
    bolt->startColor = startColor;
    bolt->endColor = endColor;
    bolt->setColors = true;
    return bolt;
}

void Lightning::WhenStarted() {
    TakeLine();
    line->inWorldSpace = true;
    if (setColors) line->SetColors(startColor, endColor);
}

void Lightning::EachFrame() {
    FollowEnds();
    distance = Distance(a, b);
    // At a frequency of 3 the offsets change about every third of a second. Between jumps they
    // stay, while the line still follows its ends.
    if (GameTime() > lastTime + 1 / frequency) {
        lastTime = GameTime();
        // Up to a tenth of the length to either side: a bolt 5 long strays by at most 0.5 in x and
        // in y.
        auto jump = [this] { return distance * 0.1f * World::Current().random.Between(-1.f, 1.f); };
        for (Vec3& point : bendPoint) {
            point.x = jump();
            point.y = jump();
        }
    }
    points.assign(1, a);
    // Dividing by one more than the number of bends spaces them evenly: two bends lie at 1/3 and
    // 2/3.
    for (size_t i = 0; i < bendPoint.size(); ++i)
        points.push_back(Lerp(a, b, static_cast<float>(i + 1) / static_cast<float>(bendPoint.size() + 1)) +
                         bendPoint[i]);
    points.push_back(b);
    Show(points);
}

void Lightning::Show(const std::vector<Vec3>& points) { line->line.points = points; }

Routine Lightning::FadeOut() {
    // Without a player, or when Play returns nothing above 0, the bolt goes at once. The Ref also
    // ends the wait if the player vanishes meanwhile.
    if (ClipPlayer* player = Get<ClipPlayer>(); player && player->Play("LightningFadeOut") > 0)
        co_await Until([player = Ref<ClipPlayer>(player)] { return !player || !player->IsPlaying(); });
    Destroy(object);
}

// --- bent

void SmoothLightning1::Show(const std::vector<Vec3>& points) {
    smoothCurve.SetSmoothness(smoothness);
    smoothCurve.SetArrayToCurve(points);
    smoothCurve.Update();
    line->line.points = smoothCurve.curvedPoints();
}
