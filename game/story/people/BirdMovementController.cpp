#include "game/story/people/BirdMovementController.h"

#include <cmath>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/story/people/BaseCharacter.h"

DESCRIBE(BirdMovementController) {
    type.Base<MovementController>();
    type.Fields<&BirdMovementController::deltaAngle, &BirdMovementController::stretchX,
                &BirdMovementController::stretchZ>();
}

void BirdMovementController::MakePathSmooth() {
    const auto corners = Path;
    for (size_t i = 1; i < corners.size(); ++i) {
        const Vec3 to = corners[i].position;
        size_t place = 1;
        for (float angle = deltaAngle * kPi * Distance(corners[i - 1].position, to); angle > 0; angle -= deltaAngle, ++place) {
            const Vec3 away{angle * stretchX * std::cos(angle) / kPi, angle * stretchZ * std::sin(angle) / kPi};
            Path.insert(Path.begin() + static_cast<std::ptrdiff_t>(std::min(place, Path.size())), {to + away});
        }
        SkipPointsFarAway();
    }
}

void BirdMovementController::SkipPointsFarAway() {
    constexpr float kFar = 50;
    for (size_t i = 0; i < Path.size() && Distance(Path[i].position, Character().GetPosition()) > kFar; ++i)
        Path.erase(Path.begin() + static_cast<std::ptrdiff_t>(i));
}

void BirdMovementController::MoveMethod() {
    constexpr float kThere = 0.15f;
    IsMoving = true;
    const Vec3 place = Character().GetPosition(), target = Path.front().position;
    TurnTo(target - place);
    Character().SetPosition(MoveTowards(place, target, _currentSpeed * FrameSeconds()));
    if (Distance(place, target) < kThere) Path.erase(Path.begin());
}
