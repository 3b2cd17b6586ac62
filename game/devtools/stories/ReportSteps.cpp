/*
 * Collects the analytics events the game raises and answers questions about them. Once the
 * listening step has hooked into Analytics, an event is turned into Json and put at the end of a
 * list that the current World holds; the questions search that list or print it. What was raised
 * before that step is not in it.
 */
#include <fmt/format.h>

#include "engine/base/Json.h"
#include "game/analytics/backoffice/Analytics.h"
#include "game/analytics/backoffice/EventParams.h"
#include "game/analytics/backoffice/SerializeHelper.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// What the game would tell the back office, if one listened.

struct HeardEvents {
    std::vector<Json> all;   // the newest last
};
static std::vector<Json>& Heard() { return World::Current().Part<HeardEvents>().all; }

static void Listen(StoryStage& stage, const Words&) {
    Backoffice::Analytics::OnEvent->Add([](const Backoffice::EventParams& event, bool isOfSessionBefore) {
        Json json = Json::Parse(Backoffice::SerializeHelper::ToJson(event));
        if (isOfSessionBefore) json.Set("session", "before");
        Heard().push_back(std::move(json));
    });
}

// The last one of its kind, or with "PROGRESS_FINISH#2" the one before.
static const Json& FindEvent(const std::string& name) {
    // The number behind '#' counts from the newest: with three events of one name, "#2" lowers
    // back to 1 at the third and to 0 at the second, which is returned. Events of other names do
    // not count, since && skips the decrement.
    const size_t mark = name.find('#');
    int back = mark == std::string::npos ? 1 : std::atoi(name.c_str() + mark + 1);
    for (size_t i = Heard().size(); i-- > 0;)
        if (Plain(Heard()[i]["event_name"].Text()) == Plain(name.substr(0, mark)) && --back == 0) return Heard()[i];
    throw StoryFailure(fmt::format("the back office has not heard of {}; did it listen?", name));
}

static std::string AskEvent(StoryStage&, const Words& words) {
    const Json& event = FindEvent(words["event"]);
    // The message shows the whole event, so that the writer can pick a member it has.
    if (!event.Has(words["member"])) throw StoryFailure(fmt::format("{} has no '{}':\n{}", words["event"], words["member"], event.Write(4)));
    return event[words["member"]].AsText();
}

static std::string ListEvents(StoryStage&, const Words&) {
    std::string list;
    for (const Json& event : Heard()) list += (list.empty() ? "" : " ") + event["event_name"].Text();
    return list;
}

static const StoryStep reportSteps[] = {{"back office listens", Listen, StoryStep::Holds::WholeStory}};
static const StoryQuestion reportQuestions[] = {
    {"events (heard|of back office)", ListEvents},
    {"{member} of event {event}", AskEvent},
    {"event {event}", [](StoryStage&, const Words& words) { return FindEvent(words["event"]).Write(4); }},
};
