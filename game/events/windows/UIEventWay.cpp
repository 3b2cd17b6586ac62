#include "game/events/windows/UIEventWay.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"

DESCRIBE(UIEventStep) {
    type.Base<UIEventStateElement>();
    type.Fields<&UIEventStep::won, &UIEventStep::ahead, &UIEventStep::spark, &UIEventStep::smoke>();
}
DESCRIBE(UIEventWay) {
    type.Base<UIProgressLine>();
    type.Fields<&UIEventWay::steps, &UIEventWay::walker, &UIEventWay::seat, &UIEventWay::lostSound,
                &UIEventWay::endSound, &UIEventWay::secondsToSpark, &UIEventWay::openSound, &UIEventWay::secondsToOpen,
                &UIEventWay::songSeconds>();
}

static constexpr float kFillSeconds = 0.4f, kHopSeconds = 0.3f, kWindowOpens = 0.45f;

static void Sound(const std::string& name) {
    AudioManager* audio = AudioManager::Instance();
    if (audio && !name.empty()) audio->PlayUISound(name);
}

void UIEventStep::Take(const EventSteps::Step& step) {
    if (won && step.won) won->sprite = step.won;
    for (auto& picture : ahead)
        if (step.ahead) picture->sprite = step.ahead;
    if (step.place) object->SetLocalPosition({step.place->x, step.place->y, 0});
    object->SetLocalAngles({0, 0, step.angle});
    object->SetLocalScale({1, 1, 1});
}

Tween UIEventStep::Swell() {
    return Sequence()
        .Append(Tween::Scale(object, 1.15f, kFillSeconds / 2).Ease(Easing::OutQuad))
        .Append(Tween::Scale(object, 1, kFillSeconds / 2).Ease(Easing::InOutQuad));
}

// The last thing that the player saw of it comes first.
void UIEventWay::SetData(int newMaxValue, int newNeedValue, int newOldValue, bool animation, bool isFull) {
    if (IsFilling() && newMaxValue == maxValue && newNeedValue == needValue) return;
    filling.Stop();
    const int steps = newMaxValue - 1, now = std::clamp(newNeedValue, 0, steps);
    const int from = animation ? std::clamp(newOldValue, now - 1, steps) : now;   // more than one step at a time was seen elsewhere
    UIProgressLine::SetData(newMaxValue, std::max(from, 0), from, false, isFull);
    needValue = now;
    if (from != needValue) filling = Run(Go(from));
    else if (IsComplete() && secondsToOpen > 0 && animation) Run(Open());
}

void UIEventWay::InstantiateElements() {
    UIProgressLine::InstantiateElements();
    for (size_t i = 0; steps && i < elements.size() && i < steps->steps.size(); ++i) StepAt(static_cast<int>(i)).Take(steps->steps[i]);
}

void UIEventWay::SetElementsState() {
    UIProgressLine::SetElementsState();
    for (int i = 0; i < static_cast<int>(elements.size()); ++i) {
        StepAt(i).SetState(State(i, needValue), firstNumber + i);
        if (StepAt(i).smoke) StepAt(i).smoke->SetActive(steps && i == needValue - 1 && steps->Of(i + 1).goesOut);
    }
    if (walker) walker->SetLocalPosition(SeatAt(needValue));
}

// Behind the last one he stays on it.
Vec3 UIEventWay::SeatAt(int index) const {
    if (elements.empty()) return {};
    return elements[std::min(static_cast<size_t>(index), elements.size() - 1)]->object->LocalPosition() + Vec3{seat.x, seat.y, 0};
}

Routine UIEventWay::Go(int from) {
    const int to = needValue;
    co_await Seconds(kWindowOpens);
    for (int step = from; step < to; ++step) co_await Fill(step);
    for (int step = from; step > to; --step) co_await TakeBack(step - 1);
    if (walker) {
        const Vec3 start = walker->LocalPosition(), end = SeatAt(to), top = (start + end) * 0.5f + Vec3{0, 70, 0};
        if (start != end) co_await Tween::FollowLocal(walker, Path({start, top, end}), kHopSeconds);
    }
    SetElementsState();
    if (to <= from) co_return;
    if (IsComplete()) Sound(endSound);
    if (IsComplete() && secondsToOpen > 0) co_await Open();
    if (songSeconds > 0) Run(Sing());   // presents don't wait for it
}

// One after the other.
Routine UIEventWay::Open() {
    for (auto& step : elements) step->object->SetLocalScale({});
    co_await Seconds(kWindowOpens);
    Sound(openSound);
    for (auto& step : elements) {
        Tween::Scale(step->object, 1, 0.25f).Ease(Easing::OutBack);
        co_await Seconds(secondsToOpen);
    }
}

Routine UIEventWay::Fill(int index) {
    UIEventStep& step = StepAt(index);
    if (steps) Sound(steps->Of(index + 1).sound);
    if (step.spark) step.spark->SetActive(true);
    if (secondsToSpark > 0) co_await Seconds(secondsToSpark);
    step.SetState(Done);
    co_await step.Swell();
    if (step.spark) step.spark->SetActive(false);
}

Routine UIEventWay::TakeBack(int index) {
    UIEventStep& step = StepAt(index);
    Sound(lostSound);
    if (step.smoke) step.smoke->SetActive(true);
    step.SetState(Ahead);
    co_await Seconds(kHopSeconds);
}

// The park's music rests meanwhile. The whole song is a sound of its own.
Routine UIEventWay::Sing() {
    struct Rest {
        Ref<AudioManager> audio = AudioManager::Instance();
        Rest() {
            if (audio) audio->StopMusic();
        }
        ~Rest() {
            if (audio) audio->PlayMusic();
        }
    } rest;
    const int notes = needValue;
    const bool isWhole = IsComplete() && !endSound.empty();
    for (int i = 0; i < notes; ++i) {
        SceneObject* note = StepAt(i).object;
        const Vec3 home = note->LocalPosition();
        if (!isWhole && steps) Sound(steps->Of(i + 1).sound);
        Sequence()
            .Append(Tween::MoveLocal(note, home + Vec3{0, 10, 0}, songSeconds / 2).Ease(Easing::OutQuad))
            .Append(Tween::MoveLocal(note, home, songSeconds / 2).Ease(Easing::InQuad));
        co_await Seconds(songSeconds);
    }
    if (isWhole) co_await Seconds(1.5f);   // Pim's own call
}
