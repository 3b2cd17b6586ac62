/*
 * Lets the bots play inside a story. The two playing robots share one template: it hangs the bot
 * on an object named "Robot", starts it and returns, so the story goes on beside it until the
 * stopping step finds that object by its name. The photographer is waited for and removed within
 * its own step instead.
 */
#include <fmt/format.h>

#include <filesystem>

#include "game/devtools/bots/Match3Test.h"
#include "game/devtools/bots/QuestTest.h"
#include "game/devtools/bots/ScreenshotBot.h"
#include "game/devtools/stories/Lessons.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// Robots that play on by themselves, until the story stops them.

template <class Robot>
static void StartRobot(StoryStage& stage, const Words& /*words*/) {
    World& world = stage.Park();
    SceneObject* holder = NewObject("Robot");
    world.scenes.KeepAcrossLoads(holder);
    auto* robot = holder->Add<Robot>();
    robot->timeToMoveNext = 120;   // nobody is in a hurry here: what takes longer hangs
    robot->DoStart();
}

static void StopRobot(StoryStage& stage, const Words& /*words*/) {
    World& world = stage.Game();
    if (SceneObject* holder = world.FindObject("Robot")) DestroyNow(holder);
    world.clock.SetScale(1);
}

// Of the main row, each ten seconds after it came: "6.png", "7.png" ... beside the story's own.
static void PhotographLevels(StoryStage& stage, const Words& words) {
    const int first = words.Whole("first"), last = words.Whole("last");
    // These run as if they stood in the story, so their wording must fit sentences that other
    // steps define.
    for (const std::string& step :
         {fmt::format("open level {}", first), std::string("wait until TaskPanel is shown"), std::string("tap TaskPanel")})
        StoryStep::Find(step).Do(stage);
    // The path of this picture is needed too: its folder is where the robot's "{0}.png" go.
    const std::string example = stage.TakePicture(std::to_string(first));
    auto settings = std::make_unique<ScreenshotBotSettings>();
    settings->path = (std::filesystem::path(example).parent_path() / "{0}.png").string();
    settings->minLevel = first;
    settings->maxLevel = last + 1;
    auto* robot = NewObject("Photographer")->Add<ScreenshotBot>();
    robot->SetBot(settings.get());
    // The limit below has one share more than there are levels: for 6 to 8 it is 12 * (8 - 6 + 2)
    // = 48.
    constexpr double kForEach = 12;
    if (!stage.PlayUntil([&] { return TurnLessonAway(), !robot->IsShooting(); }, kForEach * (last - first + 2)))
        throw StoryFailure("the robot takes no more pictures");
    DestroyNow(robot->object);
}

static const StoryStep robotSteps[] = {
    {"robot takes pictures of levels {first} to {last}", PhotographLevels},
    {"robot plays levels", StartRobot<Match3Test>},
    {"robot plays quests", StartRobot<QuestTest>},
    {"robot stops", StopRobot},
};
