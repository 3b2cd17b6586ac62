#include "game/core/Constants.h"

#include "game/core/GeneralSettings.h"

static const char* ByEnvironment(const char* production, const char* office, const char* development) {
    GeneralSettings* settings = GeneralSettings::Find();
    if (!settings || settings->environment == GeneralSettings::Environment::Development) return development;
    return settings->IsProductionBuild() ? production : office;
}

const char* Constants::GetKeyGameId() { return ByEnvironment("p_game_id", "office_game_id", "game_id"); }
const char* Constants::GetKeyGameToken() { return ByEnvironment("p_game_token", "office_game_token", "game_token"); }
