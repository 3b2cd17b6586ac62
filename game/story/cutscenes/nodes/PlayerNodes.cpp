#include "game/story/cutscenes/nodes/PlayerNodes.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/core/GameRun.h"
#include "game/core/GameScenes.h"
#include "game/core/PlayedLevel.h"
#include "game/player/Player.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIUserInputWindow.h"

using namespace Cutscene;

DESCRIBE(StartMatch3Node) {
    type.Base<ActionNode>();
    type.Fields<&StartMatch3Node::Match3Type, &StartMatch3Node::Match3Key, &StartMatch3Node::Level>();
}
DESCRIBE(SetUserStringNode) {
    type.Base<ActionNode>();
    type.Fields<&SetUserStringNode::showWindow, &SetUserStringNode::inputStringKey,
                &SetUserStringNode::localizationTextKey, &SetUserStringNode::characterLimit,
                &SetUserStringNode::defaultValue>();
}

void StartMatch3Node::Start() {
    ActionNode::Start();
    StartLevel();
}
void StartMatch3Node::StartLevel() {
    StopListening();
    GameRun::Instance()->OnMatch3Completed.Add(this, &StartMatch3Node::OnMatch3Completed);
    PlayedLevel::Choose(Match3Type, Match3Key, Level);
    GameScenes::Instance()->LoadMatch3();
}
void StartMatch3Node::OnMatch3Completed(bool won) {
    if (won) Finish();
}
void StartMatch3Node::StopListening() {
    if (GameRun* game = GameRun::Instance()) game->OnMatch3Completed.Remove(this, &StartMatch3Node::OnMatch3Completed);
}
void StartMatch3Node::Finish() {
    ActionNode::Finish();
    StopListening();
}
void StartMatch3Node::ForceFinish() {
    ActionNode::ForceFinish();
    StartLevel();
}

static std::string Text(const std::string& key) { return Language::Get(key, "Dialogues"); }

// What he has typed before, in the settings for instance, stays.
std::string SetUserStringNode::UsualAnswer() const {
    const std::string known = Player::Instance()->GetUserInput(inputStringKey).value_or("");
    return known.empty() ? Text(DEFAULT_NAME) : known;
}

void SetUserStringNode::Start() {
    ActionNode::Start();
    defaultValue = UsualAnswer();
    auto* window = showWindow ? FindWindow<UIUserInputWindow>() : nullptr;
    if (!window) return ForceFinish();
    window->OpenPopup([key = inputStringKey, usual = defaultValue](const PopupCallbackParameters& answer) {
        const auto* name = std::any_cast<std::string>(&answer.CustomData);
        Player::Instance()->SetUserInput(key, name && !name->empty() ? *name : usual);
    },
                      {.Text = Text(localizationTextKey), .CharacterLimit = characterLimit, .InitialValue = defaultValue, .IsSuggestion = true});
}
void SetUserStringNode::Update() {
    auto* window = FindWindow<UIUserInputWindow>();
    if (!window || window->IsWindowCompletelyClosed()) Finish();
}
void SetUserStringNode::ForceFinish() {
    Player::Instance()->SetUserInput(inputStringKey, UsualAnswer());
    ActionNode::ForceFinish();
}
