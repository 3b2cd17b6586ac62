#include "game/devtools/OpenLevel.h"

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/devtools/Show.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/ui/windows/PopupDatabase.h"
#include "game/ui/windows/UIMainController.h"

void LoadAllBundles() {
    World& world = World::Current();
    auto* loader = AssetBundlesLoader::CreateInstance(true);
    loader->StreamingBundlesStorage->LoadFromFile();
    Assets& assets = world.Part<Assets>();
    for (const std::string& bundle : assets.AllBundles()) {
        if (bundle == "resources" || !assets.LoadNow(bundle)) continue;
        loader->LoadAssetBundle(bundle, false);
    }
    for (int i = 0; i < 2; ++i) world.Frame(0);   // the loader notices that they are there
}

bool OpenLevel(int number) {
    LoadAllBundles();
    if (!UIMainController::Instance()) World::Current().scenes.KeepAcrossLoads(MakeWindows());
    UIMainController::Instance()->popupDatabase =
        AssetBundlesLoader::Instance()->GetBundleAssetByName<PopupDatabase>("ui_main", PopupDatabase::NAME);
    LevelLoadController::CurrentLevel = number;
    if (!World::Current().scenes.LoadNow("Match3Scene")) return false;
    World::Current().Frame(0);   // it opens the player's next level
    if (LevelLoadController::loadedLevelNum != number) LevelLoadController::EnterLevel(number);
    return true;
}
