#include "engine/animation/ClipPlayer.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(ClipPlayer) {
    type.Base<Animator>();
    type.Fields<&ClipPlayer::clips, &ClipPlayer::clip, &ClipPlayer::speed>();
    type.Operation("Play", &ClipPlayer::PlayNamed);
    type.Operation("Queue", &ClipPlayer::QueueNamed);
    type.Operation("CrossFade", &ClipPlayer::CrossFadeNamed);
    type.Operation("Stop", &ClipPlayer::StopAll);
}

// --- what it has

std::vector<ClipState>& ClipPlayer::States() {
    for (auto& each : clips)
        if (each) StateOf(each);
    if (clip) StateOf(clip);
    return states;
}

size_t ClipPlayer::StateOf(Clip* wanted) {
    for (size_t i = 0; i < states.size(); ++i)
        if (states[i].clip == wanted) return i;
    states.push_back({wanted});
    return states.size() - 1;
}

ClipState* ClipPlayer::State(std::string_view name) {
    for (ClipState& state : States())
        if (state.clip && state.Name() == name) return &state;
    return nullptr;
}

// --- what it is asked for

float ClipPlayer::Play(std::string_view name) {
    ClipState* state = State(name);
    return state ? Play(state->clip) : 0;
}

float ClipPlayer::Play(Clip* wanted, float stateSpeed) {
    if (!wanted) return 0;
    queue.clear();
    return Start(StateOf(wanted), stateSpeed, 0);
}

float ClipPlayer::CrossFade(std::string_view name, float seconds) {
    ClipState* state = State(name);
    if (!state) return 0;
    queue.clear();
    return Start(static_cast<size_t>(state - states.data()), 1, seconds);
}

float ClipPlayer::Queue(std::string_view name) {
    if (running == kNone) return Play(name);
    ClipState* state = State(name);
    if (!state) return 0;
    queue.push_back(state->clip);
    return state->Length();
}

float ClipPlayer::Start(size_t index, float stateSpeed, float fadeSeconds) {
    ClipState& state = states[index];
    float length = state.Length();
    state.speed = stateSpeed;
    state.time = stateSpeed < 0 ? length : 0;
    state.loop = state.clip->loop;
    running = index;
    ++starts;
    pose.Lay(state.clip, object, fadeSeconds);
    WakeUp();
    pose.Show(state.time);   // no frame shows it as it was before
    return length;
}

void ClipPlayer::Stop() {
    queue.clear();
    running = kNone;
    ++starts;
    FallAsleep();
}
void ClipPlayer::Stop(std::string_view name) {
    if (running != kNone && states[running].clip && states[running].Name() == name) Stop();
}

bool ClipPlayer::IsPlaying() const { return running != kNone && IsActiveAndEnabled(); }
bool ClipPlayer::IsPlaying(std::string_view name) const { return IsPlaying() && Playing() == name; }
std::string_view ClipPlayer::Playing() const {
    return IsPlaying() && states[running].clip ? std::string_view(states[running].Name()) : std::string_view();
}

void ClipPlayer::WhenEnabled() {
    if (running == kNone && clip) Play(clip);
    Animator::WhenEnabled();
}
void ClipPlayer::WhenDisabled() { Stop(); }

// --- how it plays

void ClipPlayer::Advance(float seconds) {
    pose.Advance(seconds);
    while (GoOn(seconds)) {}
    if (running != kNone) pose.Show(states[running].time);
}

bool ClipPlayer::GoOn(float& seconds) {
    if (running == kNone) return false;
    ClipState& state = states[running];
    Ref<Clip> now = state.clip;
    if (!now) return Stop(), false;
    float pace = state.speed * speed, length = now->length, before = state.time, after = before + seconds * pace;
    bool isOver = pace > 0 ? after >= length - 1e-5f : pace < 0 ? after <= 1e-5f
                                                                : false;
    // The first moment belongs to the clip, too.
    float from = before == (pace < 0 ? length : 0) ? before - std::copysign(1e-5f, pace) : before;
    if (!isOver) {
        state.time = after;
        if (after != before) now->CallEvents(object, from, after);
        return false;
    }
    float end = pace > 0 ? length : 0;
    seconds = std::max((after - end) / pace, 0.f);
    state.time = end;
    pose.Show(end);
    int known = starts;
    now->CallEvents(object, from, end);
    if (starts != known || running == kNone) return false;   // an event asked for something else
    if (!queue.empty()) {
        Clip* next = queue.front();
        queue.erase(queue.begin());
        if (next) Start(StateOf(next), 1, 0);
        return next && seconds > 0;
    }
    ClipState& same = states[running];   // an event may have asked for more states
    if (!same.loop || length <= 1e-3f) return Stop(), false;
    same.time = length - end;
    return seconds > 0;
}
