#include "game/match3/view/SimpleBezierMatch3FlyAnimation.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/core/SimpleBezierPath.h"

DESCRIBE(SimpleBezierMatch3FlyAnimation) {
    type.Base<FlyAnimation>();
    type.Fields<&SimpleBezierMatch3FlyAnimation::m_flyDuration, &SimpleBezierMatch3FlyAnimation::m_flyCurve>();
}

float SimpleBezierMatch3FlyAnimation::FlyTo(Vec3, float scale, float) {
    Sequence way;
    way.Append(Tween::Follow(object, Path(m_Path, PathKind::CatmullRom, 10), m_flyDuration).Ease(m_flyCurve));
    way.Join(Tween::Scale(object, scale, m_flyDuration));
    return way.Duration();
}

float SimpleBezierMatch3FlyAnimation::FlyTo(Vec3 target, Vec3 p1, float scale, float duration, float timeScale) {
    m_flyDuration = duration;
    SimpleBezierPath::GetPath(object->Position(), p1, target, m_Path);
    return FlyTo(target, scale, timeScale);
}
float SimpleBezierMatch3FlyAnimation::FlyTo(Vec3 target, Vec3 p1, Vec3 p2, float scale, float duration, float timeScale) {
    m_flyDuration = duration;
    SimpleBezierPath::GetPath(object->Position(), p1, p2, target, m_Path);
    return FlyTo(target, scale, timeScale);
}
