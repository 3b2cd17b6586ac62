#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/park/screen/ParkFocus.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

// What stands before the park when a player comes back. He reads nothing, takes what he is given and wants to go on.

// The topmost window's name when it has been answered; nothing while it opens, closes or plays.
static std::string AnswerTopmost(StoryStage& stage) {
    constexpr double kSees = 0.5;
    constexpr std::pair<std::string_view, const char*> kButtons[] = {   // all else closes with the back key, and gives what it has to give
                                                                     {"CharacterDialogue", "Tray/Go"},
                                                                     {UIConstants::POPUP_DAILY_BONUS, "Take"},
                                                                     {UIConstants::POPUP_MISSING_N_DAYS, "Middle"}};
    const UIBaseWindow* window = UIMainController::Instance()->GetLastWindow();
    if (!window || !window->IsWindowCompletelyOpen()) return {};
    const std::string name = window->nameId;
    const auto* known = std::ranges::find(kButtons, name, [](auto& each) { return each.first; });
    const std::string button = known == std::end(kButtons) ? "" : fmt::format("{}/{}", name, known->second);
    auto canAnswer = [&] { return window->IsWindowCompletelyOpen() && (button.empty() ? !window->_preventEscape : stage.Ask("way to " + button) == "free"); };
    if (!canAnswer()) return {};
    stage.Play(kSees);
    if (!canAnswer()) return {};
    StoryStep::Find(button.empty() ? "press back" : "tap " + button).Do(stage);
    return name;
}

static std::string CountAnswers(StoryStage& stage, const Words&) {
    constexpr double kUntilNext = 4, kMostSeconds = 60, kStep = 0.1;
    int answers = 0;
    stage.Game();
    for (double seconds = 0, free = 0; free < kUntilNext; seconds += kStep) {
        stage.Play(kStep);
        free = ParkFocus::IsFree() ? free + kStep : 0;
        if (seconds > kMostSeconds) throw StoryFailure("the park is never free");
        const std::string answered = free > 0 ? "" : AnswerTopmost(stage);
        if (!answered.empty()) Log::Info("Answer {}: {}", ++answers, answered);
    }
    return std::to_string(answers);
}

static const StoryQuestion answers("answers before park", CountAnswers);
