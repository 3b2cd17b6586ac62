#include <fmt/format.h>

#include <algorithm>

#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// How much of a phone the game takes.

static std::string LongestFrame(StoryStage& stage, const Words& words) {
    const int since = stage.FindEarlierStep(words["step"]);
    double longest = 0;
    for (const StoryStage::FrameCost& frame : stage.frameCosts)
        if (frame.step >= since) longest = std::max(longest, frame.milliseconds);
    return fmt::format("{:.1f}", longest);
}

static const StoryStep speedSteps[] = {
    {"play as on phone", [](StoryStage& stage, const Words&) { stage.PlayAsOnPhone(); }, StoryStep::Holds::WholeStory},
};

static const StoryQuestion speedQuestions[] = {
    // In milliseconds of the main thread's processor time.
    {"longest frame since {step}", LongestFrame},
    // In megabytes, without what the driver takes for itself.
    {"memory", [](StoryStage& stage, const Words&) { return fmt::format("{:.0f}", stage.MemoryOfGame()); }},
};
