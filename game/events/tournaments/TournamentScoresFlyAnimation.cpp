#include "game/events/tournaments/TournamentScoresFlyAnimation.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "game/match3/board/Utils.h"

DESCRIBE(TournamentScoresFlyAnimation) {
    type.Base<FlyAnimation>();
    type.Fields<&TournamentScoresFlyAnimation::count, &TournamentScoresFlyAnimation::flySpeed,
                &TournamentScoresFlyAnimation::punchDuration, &TournamentScoresFlyAnimation::_flyXCurve,
                &TournamentScoresFlyAnimation::_flyYCurve, &TournamentScoresFlyAnimation::fontSizeDelay>();
}

float TournamentScoresFlyAnimation::FlyTo(Vec3 target, float, float) {
    Random& random = Utils::Chance();
    const Vec3 start = object->Position(), jump = Utils::Rotate2DVec({0, 1, 0}, static_cast<float>(random.Between(-20, 20)));
    const float seconds = Distance(Utils::SetZ(start, target.z), target) / flySpeed * random.Between(0.8f, 1.f);

    Sequence way;
    way.Append(Tween::Move(object, start + jump, punchDuration).Ease(Easing::OutCirc));
    way.Append(Tween::MoveX(object, target.x, seconds).Ease(_flyXCurve));
    way.Join(Tween::MoveY(object, target.y, seconds).Ease(_flyYCurve));
    way.Join(Tween::Value(
                 this, [this] { return count->largest; }, endFontSize, std::max(seconds - fontSizeDelay, 0.f), [this](float size) { count->largest = size; })
                 .After(std::min(fontSizeDelay, seconds)));
    return way.Duration();
}
