#include "game/story/stage/ThingAnimations.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/story/people/CharacterStates.h"

DESCRIBE(ThingAnimations) {
    type.Base<StateGraph>();
    type.Field<&ThingAnimations::flows>();
}

static constexpr const char* kRest = "Rest";

void ThingAnimations::WhenLoaded() {
    states.emplace_back().name = kRest;
    for (Clip* clip : World::Current().Part<Assets>().GetAll<Clip>(bundle, path.substr(0, path.find_last_of('/')))) AddPlay(*clip);
    FindType(typeid(StateGraph))->CallHooks(static_cast<StateGraph*>(this), &TypeInfo::afterReading);   // joins the states
}

Clip* ThingAnimations::LastPicture(const Clip& clip) {
    auto& last = *ownClips.emplace_back(std::make_unique<Clip>());
    last.name = clip.name;
    last.tracks = clip.tracks;
    for (ClipTrack& track : last.tracks) {
        for (Curve& curve : track.numbers) curve.keys.erase(curve.keys.begin(), curve.keys.end() - 1), curve.keys[0].time = 0;
        if (!track.steps.empty()) track.steps.erase(track.steps.begin(), track.steps.end() - 1), track.steps[0].time = 0;
    }
    return &last;
}

// Its end is shown once more by itself: a long frame may step over the clip's last picture.
void ThingAnimations::AddPlay(Clip& clip) {
    const std::string& play = clip.name;
    parameters.push_back({play, ParameterKind::Trigger});
    MachineTransition begins, ends, rests;
    begins.to = play;
    begins.when.emplace_back().parameter = play;
    begins.blend = flows ? clip.length : 0;
    ends.to = EndOf(play);
    rests.to = kRest;
    fromAny.push_back(begins);

    MachineState& plays = states.emplace_back();
    plays.name = play;
    plays.clip = &clip;
    plays.transitions.push_back(ends);
    auto end = std::make_shared<CallEvent>();
    end->AnimationName = play;
    plays.behaviours.push_back(std::move(end));

    MachineState& stays = states.emplace_back();
    stays.name = ends.to;
    stays.clip = LastPicture(clip);
    stays.transitions.push_back(rests);
}
