#pragma once

#include <string>

#include "game/park/screen/UIGameWindow.h"
#include "game/story/cutscenes/ActionStage.h"
#include "game/story/dialogue/UICharacterDialogueWindow.h"
#include "game/story/people/BaseCharacter.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

// What most nodes need: the two screens that scenes are played on, and whoever is meant.
namespace Cutscene {

inline UIGameWindow* ParkScreen() { return FindWindow<UIGameWindow>(); }
inline UICharacterDialogueWindow* TalkScreen() { return FindWindow<UICharacterDialogueWindow>(); }

std::string NameOfCharacter(const ActionNode& node, std::string name);               // an empty one: whoever the stage belongs to
CharacterSystem::BaseCharacter* FindCharacter(const ActionNode& node, const std::string& name);   // awake; none when he isn't there

}   // namespace Cutscene
