#include "game/core/GeneralSettings.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// As the game server says it to those who test the game.
static const StoryStep testMode("player is a tester", [](StoryStage& stage, const Words&) {
    stage.Game();
    GeneralSettings::Find()->serverTestMode = true;
});
