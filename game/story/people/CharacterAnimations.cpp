#include "game/story/people/CharacterAnimations.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/story/people/CharacterAnimatorController.h"
#include "game/story/people/CharacterStates.h"

DESCRIBE(CharacterAnimations) {
    type.Base<StateGraph>();
    type.Fields<&CharacterAnimations::idle, &CharacterAnimations::walk, &CharacterAnimations::plays>();
}

static constexpr const char *kIdle = "Idle", *kWalk = "Walk", *kForward = "forward";
static constexpr float kStep = 0.1f, kSoftly = 0.15f;

static MachineCondition Question(const char* parameter, MachineCondition::Is is, float value = 0) {
    MachineCondition condition;
    condition.parameter = parameter;
    condition.is = is;
    condition.value = value;
    return condition;
}
static MachineTransition Way(const char* to, std::vector<MachineCondition> when, float blend) {
    MachineTransition way;
    way.to = to;
    way.when = std::move(when);
    way.blend = blend;
    return way;
}

void CharacterAnimations::WhenLoaded() {
    parameters.push_back({kForward});
    MachineState& stands = states.emplace_back();
    stands.name = kIdle;
    stands.clip = idle;
    stands.transitions.push_back(Way(kWalk, {Question(kForward, MachineCondition::Is::Greater, kStep)}, kSoftly));
    MachineState& walks = states.emplace_back();
    walks.name = kWalk;
    walks.clip = walk;
    walks.speedParameter = kForward;
    walks.transitions.push_back(Way(kIdle, {Question(kForward, MachineCondition::Is::Less, kStep)}, kSoftly));

    for (const std::string& folder : plays)
        for (Clip* clip : World::Current().Part<Assets>().GetAll<Clip>(bundle, folder)) AddPlay(*clip);
    FindType(typeid(StateGraph))->CallHooks(static_cast<StateGraph*>(this), &TypeInfo::afterReading);   // joins the states
}

// The same clip, also for all that the idle one moves.
Clip* CharacterAnimations::WithRest(const Clip& clip) {
    auto& own = *ownClips.emplace_back(std::make_unique<Clip>());
    own.name = clip.name;
    own.length = clip.length;
    own.loop = clip.loop;
    own.tracks = clip.tracks;
    own.events = clip.events;
    if (!idle) return &own;
    for (const ClipTrack& rest : idle->tracks) {
        if (std::any_of(clip.tracks.begin(), clip.tracks.end(), [&](auto& track) { return track.name == rest.name; })) continue;
        ClipTrack& still = own.tracks.emplace_back(rest);
        for (Curve& curve : still.numbers) curve.keys.resize(1);
        if (still.steps.size() > 1) still.steps.resize(1);
    }
    return &own;
}

// Whoever plays something stands still, and tells when it has ended.
void CharacterAnimations::AddPlay(Clip& clip) {
    if (&clip == idle || &clip == walk) return;
    auto known = std::find_if(states.begin(), states.end(), [&](auto& state) { return state.name == clip.name; });
    if (known != states.end()) return void(known->clip = WithRest(clip));
    parameters.push_back({clip.name, ParameterKind::Trigger});
    fromAny.push_back(Way(clip.name.c_str(), {Question(clip.name.c_str(), MachineCondition::Is::On)}, 0.12f));

    MachineState& state = states.emplace_back();
    state.name = clip.name;
    state.clip = WithRest(clip);
    if (clip.name.starts_with("talk"))   // the rest he says on his way
        state.transitions.push_back(Way(kWalk, {Question(kForward, MachineCondition::Is::Greater, kStep)}, kSoftly));
    else state.tags = {CharacterAnimatorController::BLOCK_MOVE_TAG};
    state.transitions.push_back(Way(kIdle, {}, 0.2f));
    auto end = std::make_shared<CallEvent>();
    end->AnimationName = clip.name;
    state.behaviours.push_back(std::move(end));
}
