#include "game/story/dialogue/UICharacterDialogueWindow.h"

#include <climits>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextUtils.h"
#include "game/park/location/CameraController.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/quests/journal/UIQuestNotification.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/dialogue/DialogueFigure.h"
#include "game/story/dialogue/DialoguePrefabs.h"
#include "game/story/dialogue/UIBubbles.h"
#include "game/story/people/BaseCharacter.h"
#include "game/story/people/ParkCast.h"
#include "game/ui/windows/UIMainController.h"

using namespace Cutscene;

DESCRIBE(UICharacterDialogueWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UICharacterDialogueWindow::backImage, &UICharacterDialogueWindow::characterNameTextElement,
                &UICharacterDialogueWindow::characterNameRightTextElement,
                &UICharacterDialogueWindow::dialogueTextElement, &UICharacterDialogueWindow::goCharacterNameLeft,
                &UICharacterDialogueWindow::goCharacterNameRight, &UICharacterDialogueWindow::goAcceptButton,
                &UICharacterDialogueWindow::dialogueObjectsRoot, &UICharacterDialogueWindow::dialogueAnimation>();
    type.Operation("AcceptButtonClick", &UICharacterDialogueWindow::AcceptButtonClick);
    type.Operation("OnSkipButtonClick", &UICharacterDialogueWindow::OnSkipButtonClick);
}

static UIGameWindow* ParkScreen() { return FindWindow<UIGameWindow>(); }

void UICharacterDialogueWindow::CreateWindow() {
    UIBaseWindow::CreateWindow();
    HideDialoguePanel(true);
}
void UICharacterDialogueWindow::OpenWindow() {
    if (UIGameWindow* park = ParkScreen()) {
        park->HideHUD();
        if (park->questNotification) park->questNotification->Leave();   // news would hang over those who act
    }
    UIBaseWindow::OpenWindow();
}
void UICharacterDialogueWindow::CloseWindow() {
    UIBaseWindow::CloseWindow();
    HideDialoguePanel(true);
    RemoveFigures();
}

// A lesson that waits for its turn waits for the end of the scene, too.
void UICharacterDialogueWindow::OpenCutScene() {
    UIMainController::Instance()->OpenInQueue(this, UIMainController::Turn::Next);
    HideAcceptButton();
}
void UICharacterDialogueWindow::HideCutScene() {
    HideDialoguePanel(true);
    CloseWindow();
}
void UICharacterDialogueWindow::PauseCutScene(bool pause) { backImage->SetEnabled(!pause); }

static void LeaveRoom(bool leave) {
    if (CameraController* camera = CameraController::Instance()) camera->LeaveRoomForWords(leave);
}

void UICharacterDialogueWindow::ShowDialoguePanel() {
    LeaveRoom(true);
    if (dialogueAnimation) dialogueAnimation->ShowElement(UIAnimationMode::Force);
    IsDialoguePanelShown = true;
}
void UICharacterDialogueWindow::HideDialoguePanel(bool immediately) {
    LeaveRoom(false);
    if (dialogueAnimation) dialogueAnimation->HideElement(immediately ? UIAnimationMode::Immediate : UIAnimationMode::Force);
    for (auto& [name, figure] : _dialogueObjects)
        if (figure) figure->DoAction(DialogueObjectActionType::Hide, "");
    IsDialoguePanelShown = false;
}

// --- the line

void UICharacterDialogueWindow::ShowDialogText(const std::string& characterName, const std::string& textKey, DialogueNamePosition namePosition) {
    constexpr float kSecondsPerLetter = 0.02f;
    Speaker = ParkCast::FindCharacter(characterName, true);
    if (UIDialogueBubble* dots = DialogueBubble()) Speaker ? dots->Show(Speaker, "...") : dots->Hide();
    const bool isLeft = namePosition == DialogueNamePosition::Left;
    (isLeft ? characterNameTextElement : characterNameRightTextElement)->text = Language::Get(FormatText("CharacterName.{0}", characterName), "Dialogues");
    goCharacterNameLeft->SetActive(isLeft);
    goCharacterNameRight->SetActive(!isLeft);

    dialogueTweeneer.Kill();
    dialogueTextElement->text = TextUtils::ReplaceDialogueTextByUserInput(Language::Get(textKey, "Dialogues"));
    dialogueTextElement->visibleCharacters = 0;
    const int letters = dialogueTextElement->CharacterCount();
    dialogueTweeneer = Tween::Value(this, 0, letters, static_cast<float>(letters) * kSecondsPerLetter,
                                    [this](int count) { dialogueTextElement->visibleCharacters = count; });
    dialogueTweeneer.Ease(Easing::Linear).Then(this, [this] { dialogueTextElement->visibleCharacters = INT_MAX; });
}

void UICharacterDialogueWindow::ShowAcceptButton(std::function<void()> callback) {
    goAcceptButton->SetActive(true);
    _acceptButtonClick = std::move(callback);
}
void UICharacterDialogueWindow::HideAcceptButton() {
    goAcceptButton->SetActive(false);
    _acceptButtonClick = nullptr;
}

bool UICharacterDialogueWindow::OnAcceptedButtonClick() {
    if (dialogueTweeneer.IsPlaying()) return dialogueTweeneer.Complete(), true;
    if (!_acceptButtonClick && !goAcceptButton->IsActive()) return false;
    const auto goOn = _acceptButtonClick;
    HideAcceptButton();
    if (goOn) goOn();
    return true;
}
// It skips a talk. After the last one it would end the whole scene at once, with all its presents.
void UICharacterDialogueWindow::OnSkipButtonClick() {
    ActionManager* scenes = ActionManager::Instance();
    if (scenes && IsDialoguePanelShown) scenes->SkipDialogActions();
}

UIDialogueBubble* UICharacterDialogueWindow::DialogueBubble() {
    if (!_dialogueBubble)
        if (UIGameWindow* park = ParkScreen()) _dialogueBubble = park->dialogueBubble;
    return _dialogueBubble;
}

// --- the figures

BaseDialogueGameObject* UICharacterDialogueWindow::FindOrMake(const std::string& name) {
    Ref<BaseDialogueGameObject>& figure = _dialogueObjects[name];
    if (figure) return figure;
    auto* original = ResourceManager::GetResource<SceneObject>("DialogueGO", name);
    if (!original) return nullptr;
    SceneObject* made = Clone(original, dialogueObjectsRoot.Get());
    made->SetActive(true);
    return figure = made->Get<BaseDialogueGameObject>();
}
void UICharacterDialogueWindow::RemoveFigures() {
    for (auto& [name, figure] : _dialogueObjects)
        if (figure) Destroy(figure->object);
    _dialogueObjects.clear();
}

void UICharacterDialogueWindow::PlayDialogueAnimation(const std::string& name, DialogueObjectActionType type, const std::string& value) {
    if (auto* figure = FindOrMake(name)) figure->DoAction(type, value);
}
void UICharacterDialogueWindow::ChangeDialogueSprite(const std::string& name, DialogueGameObjectSpriteType type, const std::string& spriteName) {
    if (auto* figure = FindOrMake(name)) figure->ChangeCharacterImage(type, DialoguePrefabs::Find(spriteName));
}
bool UICharacterDialogueWindow::IsAnimationPlaying(const std::string& name) const {
    auto figure = _dialogueObjects.find(name);
    return figure != _dialogueObjects.end() && figure->second && figure->second->IsActionPlaying();
}
