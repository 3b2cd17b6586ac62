#include "game/story/cutscenes/nodes/SceneAccess.h"

#include "game/story/people/ParkCast.h"

namespace Cutscene {

std::string NameOfCharacter(const ActionNode& node, std::string name) {
    if (name.empty() && node.ParentStage && node.ParentStage->ActionOwner) node.ParentStage->ActionOwner->TryRenameCharacterName(name);
    return name;
}
CharacterSystem::BaseCharacter* FindCharacter(const ActionNode& node, const std::string& name) {
    return ParkCast::FindCharacter(NameOfCharacter(node, name), true);
}

}   // namespace Cutscene
