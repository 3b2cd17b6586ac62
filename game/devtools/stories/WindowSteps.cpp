#include <fmt/format.h>

#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/ui/windows/UIMainController.h"

// The game's windows, by the names that the game gives them.

static std::string StateOf(const UIBaseWindow& window) { return window.object->IsActiveInScene() ? "open" : "closed"; }

static std::string PrintWindows(StoryStage& stage, const Words&) {
    std::string text;
    for (UIBaseWindow* window : stage.Game().FindAll<UIBaseWindow>(Inactive::Included))
        text += fmt::format("{} {}\n", window->nameId, StateOf(*window));
    return text;
}

static std::string AskWindow(StoryStage& stage, const Words& words) {
    std::string state = "missing";
    for (UIBaseWindow* window : stage.Game().FindAll<UIBaseWindow>(Inactive::Included))
        if (Plain(window->nameId) == Plain(words["name"]) && state != "open") state = StateOf(*window);
    return state;
}

// Some open only at rare moments, or when a scene wants them to.
static void OpenWindowByName(StoryStage& stage, const Words& words) {
    stage.Game();
    UIBaseWindow* window = FindWindow(words["name"]);
    if (!window) throw StoryFailure(fmt::format("there is no window {}; most come with the park, so enter it first", words["name"]));
    window->OpenWindow();
    stage.Frame();
}

static const StoryStep windowSteps[] = {{"open window {name}", OpenWindowByName}};
static const StoryQuestion windowQuestions[] = {
    {"windows", PrintWindows},
    {"window {name}", AskWindow},
};
