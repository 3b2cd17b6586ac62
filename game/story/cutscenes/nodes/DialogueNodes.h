#pragma once

#include <vector>

#include "game/story/cutscenes/Node.h"
#include "game/story/dialogue/DialogueActions.h"

// What a scene shows over the park: its window, lines and figures.
namespace Cutscene {

class ShowCutSceneNode : public ActionNode {
 public:
    std::vector<std::string> actors;   // whom the player must see; others make room
    void Start() override;
    void Update() override;
};

// Gives the park back to the player: the window closes, the camera is free.
class HideCutSceneNode : public ActionNode {
 public:
    void Start() override;
    void Update() override;
    void Finish() override;
    void ForceFinish() override;
};

// The player may touch the park for a while.
class PauseCutSceneNode : public ActionNode {
 public:
    bool isPaused = false;
    void Start() override;
    void ForceFinish() override;
};

// Somebody says a line. A pause after it lets the player read.
class ShowTextNode : public ActionNode {
 public:
    std::string CharacterName, Text, DialogueId;
    DialogueNamePosition NamePosition = DialogueNamePosition::Left;
    void Start() override;
    void Update() override;
};

// The talk is over. When the player skips it, the scene goes on from here.
class HideTextNode : public ActionNode {
 public:
    void Start() override;
    void Update() override;
    void ForceFinish() override;
};

// Large figures beside the line: another picture, and how they come and go.
class ChangeDialogueSpriteNode : public ActionNode {
 public:
    std::string dialogueObjectName, spriteName;
    DialogueGameObjectSpriteType spriteType = DialogueGameObjectSpriteType::Default;
    void Start() override;
};
class DialogueAnimationNode : public ActionNode {
 public:
    std::string dialogueObjectName, actionValue;
    DialogueObjectActionType type = DialogueObjectActionType::Show;
    void Start() override;
    void Update() override;
};

}   // namespace Cutscene
