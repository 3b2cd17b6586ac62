#include <fmt/format.h>

#include <algorithm>
#include <numeric>

#include "engine/platform/Usage.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// How much of a phone the game takes.

static std::vector<double> FramesSince(StoryStage& stage, const Words& words) {
    const int since = stage.FindEarlierStep(words["step"]);
    std::vector<double> all;
    for (const StoryStage::FrameCost& frame : stage.frameCosts)
        if (frame.step >= since) all.push_back(frame.milliseconds);
    if (all.empty()) throw StoryFailure("no frame was drawn since then");
    return all;
}

static std::string LongestFrame(StoryStage& stage, const Words& words) { return fmt::format("{:.1f}", std::ranges::max(FramesSince(stage, words))); }

static std::string AverageFrame(StoryStage& stage, const Words& words) {
    const std::vector<double> all = FramesSince(stage, words);
    return fmt::format("{:.1f}", std::accumulate(all.begin(), all.end(), 0.) / static_cast<double>(all.size()));
}

static const StoryStep speedSteps[] = {
    {"play as on phone", [](StoryStage& stage, const Words&) { stage.PlayAsOnPhone(); }, StoryStep::Holds::WholeStory},
};

static const StoryQuestion speedQuestions[] = {
    // In milliseconds of the main thread's processor time.
    {"longest frame since {step}", LongestFrame},
    {"average frame since {step}", AverageFrame},
    // In seconds, of all threads since the process began.
    {"processor time", [](StoryStage&, const Words&) { return fmt::format("{:.2f}", Usage::ProcessSeconds()); }},
    // In megabytes. The game's has the pictures on the device, too, but not what the driver takes for itself.
    {"memory", [](StoryStage& stage, const Words&) { return std::to_string((Usage::Memory() - stage.memoryOfDriver) >> 20); }},
    {"memory at its peak", [](StoryStage& stage, const Words&) { return std::to_string((Usage::MostMemory() - stage.memoryOfDriver) >> 20); }},
    {"memory of driver", [](StoryStage& stage, const Words&) { return std::to_string(stage.memoryOfDriver >> 20); }},
};
