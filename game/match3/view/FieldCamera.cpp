#include "game/match3/view/FieldCamera.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "game/match3/board/FieldAssistant.h"

DESCRIBE(FieldCamera) {
    type.Base<Component>();
    type.Fields<&FieldCamera::MinFOV, &FieldCamera::MaxFOV, &FieldCamera::target, &FieldCamera::roomUpright,
                &FieldCamera::roomLying>();
}

// A phone can be turned in the middle of a level.
void FieldCamera::WhenStarted() { World::Current().Part<Screen>().onResized.Add(this, &FieldCamera::FitView); }

Camera* FieldCamera::Camera() {
    if (!cam) cam = Get<::Camera>();
    return cam;
}
Vec3 FieldCamera::ScreenToWorldPoint(Vec3 screen) { return Instance()->Camera()->ToWorld(screen); }
Vec3 FieldCamera::WorldToScreenPoint(Vec3 world) { return Instance()->Camera()->ToScreen(world); }

// --- the view

static constexpr float kFrame = 0.21f;

Vec2 FieldCamera::HalfBoard() const {
    if (!FieldAssistant::width()) return {};
    float cell = FieldAssistant::main->slotOffset;
    return {static_cast<float>(FieldAssistant::width()) * cell / 2 + kFrame,
            static_cast<float>(FieldAssistant::height()) * cell / 2 + kFrame};
}

void FieldCamera::InitField() {
    FitView();
    IsFieldShown = false;
    Hide();
}

void FieldCamera::Hide() {
    isHidden = true;
    if (target) target->SetPosition(HiddenPlace());
}

void FieldCamera::AwaitInSight() {
    isHidden = false;
    if (target) target->SetPosition({0, -0.5f, 0});
}

void FieldCamera::FitView() {
    const Vec2 screen = World::Current().Part<Screen>().Size(), half = HalfBoard();
    const float byWidth = static_cast<float>(FieldAssistant::width()) * 0.6f * screen.y / screen.x;
    const float byHeight = static_cast<float>(FieldAssistant::height()) * 0.47f;
    const float size = std::clamp(std::max(byWidth, byHeight), MinFOV, MaxFOV);
    Camera()->size = std::max({size, half.x * screen.y / screen.x, half.y});   // on slim phones, too, all of it is seen
    const Vec2 room = screen.x < screen.y ? roomUpright : roomLying;
    if (half.x > 0 && room.x > 0) Camera()->size = SizeFor(half, room, screen);
    if (isHidden) Hide();   // an upright screen reaches further down
    onFitted.Raise();
}

// A board fills its room, and the fewer cells it has, the larger they are. On a screen that lies on its side it grows no
// higher than eight of the smallest cells.
float FieldCamera::SizeFor(Vec2 half, Vec2 room, Vec2 screen) const {
    const float cell = FieldAssistant::main->slotOffset;
    const float largest = 9 * cell / 2 + kFrame, usual = 8 * cell / 2 + kFrame, smallest = 6 * cell / 2 + kFrame;
    half = {std::max(half.x, smallest), std::max(half.y, smallest)};
    if (screen.x > screen.y) room.y *= std::max(half.y, usual) / largest;
    return std::max(half.x / room.x * screen.y / screen.x, half.y / room.y);
}

// --- the way in and out

Vec3 FieldCamera::HiddenPlace() { return {0, -std::max(10.f, Camera()->size + HalfBoard().y), 0}; }

void FieldCamera::ShowField() { Run(ShowFieldRoutine()); }
void FieldCamera::HideField() { Run(HideFieldRoutine()); }

// One way at a time: the last one that began. It is over also when nobody sees it to its end.
struct FieldCamera::Slide {
    Slide(FieldCamera& camera, Way way) : camera(&camera), number(++camera.lastSlide) { camera.way = way; }
    ~Slide() {
        if (IsCurrent()) camera->way = Way::None;
    }
    bool IsCurrent() const { return camera && camera->lastSlide == number; }

    Ref<FieldCamera> camera;
    int number;
};

// Slow at both ends. The way in takes 0.35 seconds, the way out not much more.
static float Pace(float t) { return 0.55f - std::abs(0.5f - t); }
static constexpr float kIn = 13.7f, kOut = 9;

Routine FieldCamera::ShowFieldRoutine() {
    if (way == Way::In) co_return;
    Slide slide(*this, Way::In);
    isHidden = false;
    const Vec3 from = target->Position();
    for (float t = 0; t < 1;) {
        t += FrameSeconds() * Pace(t) * kIn;
        target->SetPosition(Lerp(from, {}, t));
        co_await NextFrame{};
        if (!slide.IsCurrent()) co_return;
    }
    IsFieldShown = true;
}

Routine FieldCamera::HideFieldRoutine() {
    if (way == Way::Out) co_return;
    Slide slide(*this, Way::Out);
    IsFieldShown = false;
    const Vec3 to = HiddenPlace();
    for (float t = 0; t < 1;) {
        t += World::Current().clock.unscaledFrameSeconds * Pace(t) * kOut;
        target->SetPosition(Lerp(target->Position(), to, t));
        if (!IsFieldSeen()) break;   // nobody waits before an empty meadow
        co_await NextFrame{};
        if (!slide.IsCurrent()) co_return;
    }
    Hide();
}

// --- under a large bomb

void FieldCamera::Jolt(float strength) {
    if (!IsFieldShown) return;
    const bool swings = jolt > 0;
    jolt = std::max(jolt, strength);
    if (!swings) Run(JoltRoutine());
}

// Down first. A board that is called away takes it along.
Routine FieldCamera::JoltRoutine() {
    constexpr float kFade = 9, kSwing = 55;   // per second
    for (float t = 0; jolt > 0.004f && IsFieldShown; t += FrameSeconds()) {
        target->SetPosition({0, -jolt * std::cos(t * kSwing), 0});
        co_await NextFrame{};
        jolt *= std::exp(-kFade * FrameSeconds());
    }
    jolt = 0;
    if (IsFieldShown) target->SetPosition({});
}

bool FieldCamera::IsFieldSeen() {
    const float lowest = Camera()->object->Position().y - Camera()->size;
    return target->Position().y + HalfBoard().y > lowest;
}
