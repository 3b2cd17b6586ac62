/*
 * Draws a waving bolt between two objects, as a line in the local space of its own object. Create
 * sets the ends, WhenCreated prepares an invisible line, and EachFrame places, turns and bends it
 * while raising its alpha. Once an end is gone the base class starts FadeOut, which lowers the
 * alpha again and destroys the object.
 */
#include "game/match3/powerups/SmoothLightning.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Describe.h"
#include "engine/graphics/LineRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"

using Match3Engine::Constants;

DESCRIBE(SmoothLightning) {
    type.Base<LightningBase>();
    type.Fields<&SmoothLightning::lineCurve, &SmoothLightning::factorCurve, &SmoothLightning::speed,
                &SmoothLightning::minLength, &SmoothLightning::fadeSpeed, &SmoothLightning::moveSpeed>();
}

SmoothLightning* SmoothLightning::Create(SceneObject* start, SceneObject* end) {
    auto* bolt = ContentAssistant::main->GetItem<SmoothLightning>(Constants::SMOOTH_LIGHTNING, start->Position());
    if (!bolt) return nullptr;
    bolt->start = start;
    bolt->end = end;
    return bolt;
}

void SmoothLightning::WhenCreated() {
    TakeLine();
    line->line.points = bendPoint;
    SetAlpha(0);
}

void SmoothLightning::SetAlpha(float alpha) {
    startColor.a = endColor.a = alpha;
    line->SetColors(startColor, endColor);
}

// Its points lie along its own y axis, which it turns from one end to the other.
void SmoothLightning::EachFrame() {
    FollowEnds();
    Vec3 direction = b - a;
    // The length eases towards the real one by a share in each frame instead of jumping there.
    distance = Lerp(distance, Vec2(direction).Length(), FrameSeconds() * moveSpeed);
    object->SetPosition({a.x, a.y, 100});
    Vec3 angles = object->LocalAngles();
    // atan2 measures from the x axis, but the points run along y, hence the 90 degrees less: a
    // target to the right gives -90.
    object->SetLocalAngles({angles.x, angles.y, ToDegrees(std::atan2(direction.y, direction.x)) - 90});

    shift += FrameSeconds() * speed;
    if (shift > 1) shift -= std::floor(shift);
    // Bolts shorter than minLength swing less: at half that length the sideways swing is halved.
    float factor = Clamp01(distance / minLength);
    for (size_t i = 0; i < bendPoint.size(); ++i) {
        float t = static_cast<float>(i) / static_cast<float>(bendPoint.size());
        // The wave runs along the bolt as shift grows, and only its fraction is used: 0.75 + 0.5 =
        // 1.25 reads the curve at 0.25.
        float wave = t + shift;
        bendPoint[i] = {factor * lineCurve.At(wave - std::floor(wave)) * factorCurve.At(t), t * distance, 0};
    }
    // Stops once the bolt is fading, or it would work against FadeOut.
    if (startColor.a < 1 && !destroing) SetAlpha(std::min(endColor.a + FrameSeconds() * fadeSpeed, 1.f));
    line->line.points = bendPoint;
}

Routine SmoothLightning::FadeOut() {
    while (startColor.a > 0.01f) {
        SetAlpha(endColor.a - FrameSeconds() * fadeSpeed);
        co_await NextFrame{};
    }
    Destroy(object);
}
