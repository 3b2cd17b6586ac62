#include "game/devtools/bots/Match3Test.h"
#include "game/devtools/bots/QuestTest.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// Robots that play on by themselves, until the story stops them.

template <class Robot>
static void StartRobot(StoryStage& stage, const Words& /*words*/) {
    World& world = stage.Game();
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

static const StoryStep robotSteps[] = {
    {"robot plays levels", StartRobot<Match3Test>},
    {"robot plays quests", StartRobot<QuestTest>},
    {"robot stops", StopRobot},
};
