#include "game/park/location/CameraFilm.h"

#include <algorithm>

#include "engine/animation/Easing.h"

// Where the point stands, in parts of the screen from its upper edge, and how much of the park is seen around it.
struct Framing {
    float whileTalking, whileQuiet, size;
};
static constexpr Framing kUpright{0.29f, 0.44f, 1}, kLying{0.43f, 0.5f, 2 / 3.f};

// A long phone shows as much from left to right as a shorter one, and more above and below: nobody is cut off at its sides.
static float SizeOn(float aspectRatio) {
    constexpr float kNarrowest = 9 / 16.f;
    return std::max(1.f, kNarrowest / aspectRatio);
}

static float Softly(float part) { return Easing(Easing::InOutSine).At(Clamp01(part)); }

void CameraFilm::Travel(CameraView seen, float seconds) {
    from = seen;
    passed = 0;
    duration = seconds;
}

void CameraFilm::Show(CameraShot next, CameraView seen) {
    constexpr float kShortest = 0.5f, kLongest = 1.6f, kUnitsInASecond = 12;   // seconds
    if (!shot) room = isTalk ? 1 : 0;
    const Vec2 start = shot ? shot->point : seen.middle;
    shot = next;
    Travel(seen, std::min(kShortest + Distance(start, next.point) / kUnitsInASecond, kLongest));
}

void CameraFilm::End(CameraView seen, CameraView restingPlace) {
    constexpr float kSeconds = 0.8f;
    if (!shot) return;
    shot.reset();
    rest = restingPlace;
    Travel(seen, kSeconds);
}

void CameraFilm::Stop() {
    shot.reset();
    Arrive();
}

CameraView CameraFilm::ViewOf(const CameraShot& shown, float aspectRatio, float usualSize) const {
    const Framing& framing = aspectRatio < 1 ? kUpright : kLying;
    const float size = usualSize * framing.size * SizeOn(aspectRatio) / shown.nearness;
    const float fromTop = Lerp(framing.whileQuiet, framing.whileTalking, Softly(room));
    return {{shown.point.x, shown.point.y - size * (1 - 2 * fromTop)}, size};
}

CameraView CameraFilm::Step(float seconds, float aspectRatio, float usualSize) {
    constexpr float kRoomSeconds = 0.6f;
    passed += seconds;
    room = MoveTowards(room, isTalk ? 1.f : 0.f, seconds / kRoomSeconds);
    const CameraView goal = shot ? ViewOf(*shot, aspectRatio, usualSize) : rest;
    if (!IsTravelling()) return goal;
    const float part = Softly(passed / duration);
    return {Lerp(from.middle, goal.middle, part), Lerp(from.size, goal.size, part)};
}
