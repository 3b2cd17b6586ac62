#include "game/match3/goals/CollectItemData.h"

#include "game/match3/board/SessionAssistant.h"
#include "game/match3/rules/LevelLogic.h"

bool CollectItemData::Report(int goal, SceneObject& piece, std::string_view effect, float upScale) {
    return SessionAssistant::logic && SessionAssistant::logic->Collect({.id = goal,
                                                                        .item = &piece,
                                                                        .bornPos = piece.Position(),
                                                                        .upScale = upScale,
                                                                        .prefabName = std::string(effect)});
}
