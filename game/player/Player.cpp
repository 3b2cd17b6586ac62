#include "game/player/Player.h"

#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/core/GameSettings.h"
#include "game/player/BoostersSettings.h"
#include "game/player/LevelBoostersSettingsPack.h"
#include "game/save/StorageController.h"

Player::Player() = default;
Player::~Player() = default;

ProgressData& Player::GetProgress() const {
    StorageController* storage = StorageController::Instance();
    if (!storage) throw std::logic_error("the game has not started yet");
    return storage->Progress();
}

const ::GameSettings& Player::GameSettings() const { return *gameSettings; }

// Those of the bundles count as soon as they are in; the built-in ones serve until then.
void Player::TakeSettings() {
    if (auto* found = ResourceManager::GetGameSettings()) gameSettings = found;
    if (!gameSettings) {
        Log::Error("There are no game settings; the game plays by its own ideas");
        gameSettings = World::Current().Part<Assets>().Adopt(std::make_unique<::GameSettings>());
    }
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings")) return;
    boostersSettings = bundles->GetBoosterSettings("", "BoosterSettings");
    levelBoosterSettings = bundles->GetLevelBoosterSettingsPack("", "LevelBoostersSettingsPack");
}

void Player::FollowTime() {
    UpdateInfinityLives();
    UpdateHearts();
    UpdatePrevTime();
}
