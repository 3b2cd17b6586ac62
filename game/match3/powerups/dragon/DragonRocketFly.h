#pragma once

#include "game/match3/view/FlyAnimation.h"

class ClipPlayer;
class ParticleSystem;
class SpriteRenderer;

// The dragon on its way. It looks along its x axis, leaves its cell that way and turns to its target in a wide bow. Its
// smoke hangs in the air for a while; then it takes itself away.
class DragonRocketFly : public FlyAnimation {
 public:
    float _flySpeed = 10;   // units of the world a second
    float _durationTresholdMin = 1, _durationTresholdMax = 3;   // seconds
    int _waypointCount = 10;
    Ref<SpriteRenderer> _bodyRenderer;
    Ref<ParticleSystem> _fireParticles, _smokeParticles;
    Ref<ClipPlayer> _animationController;
    Ref<SceneObject> forwardPoint, upPoint, downPoint;   // which pull its way: up is to its left

    void Initialize(int color);
    float FlyTo(Vec3 target, float scale, float timeScale) override;
    static float AngleDir(Vec3 fwd, Vec3 targetDir);   // degrees, below 0 to the right of the first

 private:
    void Hide();
};
