/*
 * Passes the chance and the maximum from the level's corn settings to the shared spawner, with
 * Firework as the piece, and is complete from the start.
 */
#include "game/match3/powerups/firework/FireworkMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/powerups/firework/Firework.h"

DESCRIBE(FireworkMiniLogic) { type.Base<SpawnMiniLogic>(); }

void FireworkMiniLogic::Initialize(const FieldData& fieldData) {
    const auto& settings = fieldData.cornSettings;
    Begin(settings.chance, settings.max, Match3Engine::Constants::GsChipType::Firework, typeid(Firework));
    _complete = true;
}
