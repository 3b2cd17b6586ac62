#include <fmt/format.h>

#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/ui/windows/UIBaseWindow.h"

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

static const StoryQuestion windowQuestions[] = {
    {"windows", PrintWindows},
    {"window {name}", AskWindow},
};
