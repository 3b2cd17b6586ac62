#include "game/story/cutscenes/nodes/DialogueNodes.h"

#include "engine/base/Describe.h"
#include "game/park/location/CameraController.h"
#include "game/story/cutscenes/nodes/SceneAccess.h"
#include "game/story/dialogue/UIBubbles.h"
#include "game/story/people/ClearView.h"

using namespace Cutscene;

DESCRIBE(DialogueNamePosition) {
    type.Value("Left", DialogueNamePosition::Left);
    type.Value("Right", DialogueNamePosition::Right);
}
DESCRIBE(DialogueGameObjectSpriteType) {
    type.Value("Default", DialogueGameObjectSpriteType::Default);
    type.Value("BackSprite", DialogueGameObjectSpriteType::BackSprite);
}
DESCRIBE(DialogueObjectActionType) {
    type.Value("Show", DialogueObjectActionType::Show);
    type.Value("Hide", DialogueObjectActionType::Hide);
    type.Value("MakeActive", DialogueObjectActionType::MakeActive);
    type.Value("MakePassive", DialogueObjectActionType::MakePassive);
}
DESCRIBE(ShowCutSceneNode) {
    type.Base<ActionNode>();
    type.Field<&ShowCutSceneNode::actors>();
}
DESCRIBE(HideCutSceneNode) { type.Base<ActionNode>(); }
DESCRIBE(PauseCutSceneNode) {
    type.Base<ActionNode>();
    type.Field<&PauseCutSceneNode::isPaused>();
}
DESCRIBE(ShowTextNode) {
    type.Base<ActionNode>();
    type.Fields<&ShowTextNode::CharacterName, &ShowTextNode::Text, &ShowTextNode::DialogueId,
                &ShowTextNode::NamePosition>();
}
DESCRIBE(HideTextNode) { type.Base<ActionNode>(); }
DESCRIBE(ChangeDialogueSpriteNode) {
    type.Base<ActionNode>();
    type.Fields<&ChangeDialogueSpriteNode::dialogueObjectName, &ChangeDialogueSpriteNode::spriteName,
                &ChangeDialogueSpriteNode::spriteType>();
}
DESCRIBE(DialogueAnimationNode) {
    type.Base<ActionNode>();
    type.Field<&DialogueAnimationNode::dialogueObjectName>();
    type.Field("action", &DialogueAnimationNode::type);   // "type" is the node's own
    type.Field<&DialogueAnimationNode::actionValue>();
}

static void OpenCutSceneMode() {
    auto* talk = TalkScreen();
    if (talk && !talk->IsWindowVisible())
        if (UIGameWindow* park = ParkScreen()) park->OpenCutScene();
}
static void HideDots(UICharacterDialogueWindow& talk) {
    if (UIDialogueBubble* dots = talk.DialogueBubble()) dots->Hide();
}

// A scene without its screen (a park without windows) goes on at once.
void ShowCutSceneNode::Start() {
    ActionNode::Start();
    OpenCutSceneMode();
    ClearView::Begin(actors);
}
void ShowCutSceneNode::Update() {
    auto* talk = TalkScreen();
    if (!talk || talk->CurrentState == UIBaseWindow::WindowState::Open) Finish();
}

static void HideCutScene() {
    ClearView::End();
    if (auto* talk = TalkScreen()) {
        HideDots(*talk);
        talk->HideCutScene();
    }
    if (CameraController* camera = CameraController::Instance()) {
        camera->ResetTargetTransform();
        camera->EndFilm();
        camera->IsFreezed = false;
    }
}
static void ShowPark() {
    if (UIGameWindow* park = ParkScreen()) park->ShowDefaultPanel();
}
void HideCutSceneNode::Start() {
    ActionNode::Start();
    HideCutScene();
}
void HideCutSceneNode::Update() {
    auto* talk = TalkScreen();
    if (!talk || talk->IsWindowCompletelyClosed()) Finish();
}
void HideCutSceneNode::Finish() {
    ShowPark();
    ActionNode::Finish();
}
void HideCutSceneNode::ForceFinish() {
    ActionNode::ForceFinish();
    HideCutScene();
    ShowPark();
}

void PauseCutSceneNode::Start() {
    ActionNode::Start();
    if (auto* talk = TalkScreen()) talk->PauseCutScene(isPaused);
    Finish();
}
void PauseCutSceneNode::ForceFinish() {
    if (auto* talk = TalkScreen()) talk->PauseCutScene(isPaused);
    ActionNode::ForceFinish();
}

void ShowTextNode::Start() {
    ActionNode::Start();
    OpenCutSceneMode();
    auto* talk = TalkScreen();
    if (!talk) return Finish();
    if (!talk->IsDialoguePanelShown) talk->ShowDialoguePanel();
    talk->ShowDialogText(CharacterName, Text, NamePosition);
}
void ShowTextNode::Update() {
    auto* talk = TalkScreen();
    if (!talk || !talk->IsPanelMoving()) Finish();
}

static void HideTalk(UICharacterDialogueWindow& talk) {
    HideDots(talk);
    talk.HideDialoguePanel(false);
}
void HideTextNode::Start() {
    ActionNode::Start();
    if (auto* talk = TalkScreen()) HideTalk(*talk);
}
void HideTextNode::Update() {
    auto* talk = TalkScreen();
    if (!talk || !talk->IsPanelMoving()) Finish();
}
void HideTextNode::ForceFinish() {
    ActionNode::ForceFinish();
    auto* talk = TalkScreen();
    if (talk && talk->IsWindowCompletelyOpen()) HideTalk(*talk);
}

void ChangeDialogueSpriteNode::Start() {
    ActionNode::Start();
    if (auto* talk = TalkScreen()) talk->ChangeDialogueSprite(dialogueObjectName, spriteType, spriteName);
    Finish();
}

void DialogueAnimationNode::Start() {
    ActionNode::Start();
    if (auto* talk = TalkScreen()) talk->PlayDialogueAnimation(dialogueObjectName, type, actionValue);
}
void DialogueAnimationNode::Update() {
    auto* talk = TalkScreen();
    if (!talk || !talk->IsAnimationPlaying(dialogueObjectName)) Finish();
}
