#pragma once

// How a talk is shown.
namespace Cutscene {

enum class DialogueNamePosition { Left = 0, Right = 1 };
enum class DialogueGameObjectSpriteType { Default = 0, BackSprite = 1 };
enum class DialogueObjectActionType { Show = 0, Hide = 1, MakeActive = 2, MakePassive = 3 };

}   // namespace Cutscene
