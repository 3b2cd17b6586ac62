#pragma once

#include <functional>
#include <map>

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/story/dialogue/DialogueActions.h"
#include "game/ui/motion/UIElementBaseAnimation.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

namespace CharacterSystem {
class BaseCharacter;
}
class BaseDialogueGameObject;
class UIDialogueBubble;

// Lies over the park while a scene plays: who speaks, what he says letter by letter, and large figures of those who talk.
class UICharacterDialogueWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_CHARACTER_DIALOGUE;

    Ref<UIImage> backImage;                      // catches all touches
    Ref<UIText> characterNameTextElement, characterNameRightTextElement, dialogueTextElement;
    Ref<SceneObject> goCharacterNameLeft, goCharacterNameRight, goAcceptButton, dialogueObjectsRoot;
    Ref<UIElementBaseAnimation> dialogueAnimation;
    bool IsDialoguePanelShown = false;
    Ref<CharacterSystem::BaseCharacter> Speaker;   // of the last line; none when he isn't in the park

    void CreateWindow() override;
    void OpenWindow() override;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { OnAcceptedButtonClick(); }

    void OpenCutScene();
    void HideCutScene();
    void PauseCutScene(bool pause);              // the player may touch the park
    void ShowDialoguePanel();
    void HideDialoguePanel(bool immediately);
    bool IsPanelMoving() const { return dialogueAnimation && dialogueAnimation->IsAnimationPlaying(); }
    void ShowDialogText(const std::string& characterName, const std::string& textKey, Cutscene::DialogueNamePosition namePosition);

    void ShowAcceptButton(std::function<void()> callback);
    void HideAcceptButton();
    bool OnAcceptedButtonClick();                // first the whole line, then on; false: nothing waits for it
    void AcceptButtonClick() { OnAcceptedButtonClick(); }
    void OnSkipButtonClick();

    // --- the large figures, made when they are first needed
    void PlayDialogueAnimation(const std::string& name, Cutscene::DialogueObjectActionType type, const std::string& value);
    void ChangeDialogueSprite(const std::string& name, Cutscene::DialogueGameObjectSpriteType type, const std::string& spriteName);
    bool IsAnimationPlaying(const std::string& name) const;

    UIDialogueBubble* DialogueBubble();          // the three dots over whoever speaks

 private:
    BaseDialogueGameObject* FindOrMake(const std::string& name);
    void RemoveFigures();

    Ref<UIDialogueBubble> _dialogueBubble;
    std::function<void()> _acceptButtonClick;
    std::map<std::string, Ref<BaseDialogueGameObject>> _dialogueObjects;
    Tween dialogueTweeneer;
};
