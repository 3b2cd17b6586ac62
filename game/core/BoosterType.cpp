#include "game/core/BoosterType.h"

#include "engine/base/Describe.h"

DESCRIBE(BoosterType) {
    type.Value("Lightning", BoosterType::Lightning);
    type.Value("Hammer", BoosterType::Hammer);
    type.Value("Bomb", BoosterType::Bomb);
    type.Value("Dynamite", BoosterType::Dynamite);
    type.Value("Warhead", BoosterType::Warhead);
    type.Value("TwoBombs", BoosterType::TwoBombs);
    type.Value("DynamiteAndLightning", BoosterType::DynamiteAndLightning);
    type.Value("OrangeLighting", BoosterType::OrangeLighting);
}
