/*
 * Plans the flight as one timed sequence: FlyTo measures the turn to the target with AngleDir,
 * picks a control point by it, samples a Bezier path, waits for the start clip, follows the path
 * and ends in Hide. It returns the length of the sequence, so that the caller can time the blast.
 */
#include "game/match3/powerups/dragon/DragonRocketFly.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/SimpleBezierPath.h"
#include "game/match3/board/Constants.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(DragonRocketFly) {
    type.Base<FlyAnimation>();
    type.Fields<&DragonRocketFly::_flySpeed, &DragonRocketFly::_durationTresholdMin,
                &DragonRocketFly::_durationTresholdMax, &DragonRocketFly::_waypointCount,
                &DragonRocketFly::_bodyRenderer, &DragonRocketFly::_fireParticles, &DragonRocketFly::_smokeParticles,
                &DragonRocketFly::_animationController, &DragonRocketFly::forwardPoint, &DragonRocketFly::upPoint,
                &DragonRocketFly::downPoint>();
}

void DragonRocketFly::Initialize(int color) {
    const auto* looks = ResourceManager::GetResource<DragonRocketResource>(Constants::PATH_TO_DRAGON_ROCKET_FLY_BUILD_SETTINGS);
    if (looks && _bodyRenderer) _bodyRenderer->sprite = looks->GetSprite(color);
}

float DragonRocketFly::AngleDir(Vec3 fwd, Vec3 targetDir) {
    // Cross and dot product: the sign of the first tells the side, and the lengths cancel out in
    // atan2. From (1, 0) to (0, 2) side is 2 and along is 0, which gives 90, to the left; to (1,
    // -1) it gives -45.
    const float side = fwd.x * targetDir.y - fwd.y * targetDir.x, along = fwd.x * targetDir.x + fwd.y * targetDir.y;
    const float angle = std::atan2(std::abs(side), along) * 180 / std::numbers::pi_v<float>;
    return side < 0 ? -angle : angle;
}

float DragonRocketFly::FlyTo(Vec3 target, float, float) {
    constexpr float kAhead = 60;   // degrees to both sides
    const Vec3 start = object->Position();
    const float angle = AngleDir(object->Rotation() * Vec3(1, 0, 0), target - start);
    // A target 90 degrees to the left takes upPoint; one at 45 is still ahead, and forwardPoint
    // then serves as both control points.
    const SceneObject& turn = angle > kAhead ? *upPoint : angle < -kAhead ? *downPoint
                                                                          : *forwardPoint;
    std::vector<Vec3> points(static_cast<size_t>(std::clamp(_waypointCount, 3, 10)));
    SimpleBezierPath::GetPath(start, forwardPoint->Position(), turn.Position(), target, points);

    const float rest = AnimationExtension::PlayAnimation(_animationController, Constants::DRAGON_ROCKET_ACTIVATE_ANIM);
    for (ParticleSystem* exhaust : {_fireParticles.Get(), _smokeParticles.Get()})
        if (exhaust) exhaust->Play();
    Sequence way;
    way.Wait(rest);
    way.Call([] { AudioAssistant::Shot(Constants::DRAGON_ROCKET_FLY_SOUND); });
    // With the default speed and limits, 15 units take 1.5 seconds, 5 units are raised from 0.5 to
    // 1 and 50 units are cut from 5 to 3.
    way.Append(Tween::Follow(object, Path(std::move(points), PathKind::CatmullRom, 10),
                             std::clamp(Distance(start, target) / _flySpeed, _durationTresholdMin, _durationTresholdMax), 0.1f)
                   .Ease(Easing::InQuad));
    way.Then(this, [this] { Hide(); });
    return way.Duration();
}

void DragonRocketFly::Hide() {
    if (_bodyRenderer) _bodyRenderer->SetEnabled(false);
    if (_fireParticles) _fireParticles->Stop();
    // Smoke already in the air stays, so the object has to live on for one duration of it.
    if (_smokeParticles) _smokeParticles->emits = false;
    Destroy(object, _smokeParticles ? _smokeParticles->duration : 0);
}
