/*
 * Starts the level creator, inside a running world or as a program of its own. Create opens the
 * window, prepares the world and looks for the project's levels, then calls OpenCreator, which
 * sees to a player and loads the scene, and at last runs the frames.
 */
#include "game/devtools/creator/OpenCreator.h"

#include <filesystem>

#include "engine/platform/Files.h"
#include "engine/platform/Window.h"
#include "engine/scene/World.h"
#include "game/Launch.h"
#include "game/devtools/NewPlayersFolder.h"
#include "game/devtools/OpenLevel.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/save/StorageController.h"
#include "game/start/GameController.h"

std::string FindProjectLevels() {
    std::error_code error;
    // Climbs from the package folder and takes the nearest match: from /work/out/game it tries
    // that, /work/out and /work, but not the root. With the error code a folder that can't be read
    // counts as no match instead of throwing.
    for (std::filesystem::path at = World::Current().Part<Folders>().package; at.has_relative_path(); at = at.parent_path())
        if (const auto levels = at / "content/settings_levels/Levels"; std::filesystem::exists(levels / "Match3Levels.xml", error)) return levels;
    return {};
}

bool OpenCreator(int level) {
    LoadAllBundles();
    PrepareWindows();
    if (!GameController::HasInstance()) {   // levels that are tried out need a player
        GlobalStorageController::Instance().LocalStorage.GetNewLocalSaves();
        GameController::CreateInstance(true);
        World::Current().Frame(0);
    }
    // Set before the scene loads, because UICreatorWindow reads it when it starts.
    CreatorFieldAssistant::currentLevel = level;
    return World::Current().scenes.LoadNow("Match3SceneCreator");
}

int Create(Launch launch, int level) {
    const NewPlayersFolder newPlayer;
    if (launch.dataFolder.empty()) launch.dataFolder = newPlayer.path;
    if (launch.size.x <= 0) launch.size = {1600, 900};
    auto window = launch.OpenForPlayer();
    if (!window) return 1;
    // Declared after the window, so it is destroyed before it.
    World world;
    launch.Prepare(world, window.get());
    CreatorFieldAssistant::projectLevels = FindProjectLevels();
    if (!OpenCreator(level)) return 1;
    RunFrames(world, *window);
    return 0;
}
