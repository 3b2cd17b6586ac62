#include "game/devtools/OpenLevel.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/base/Codec.h"
#include "engine/base/Errors.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/GameScenes.h"
#include "game/core/GameSettings.h"
#include "game/core/PlayedLevel.h"
#include "game/devtools/Show.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/player/Player.h"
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

void PrepareWindows() {
    if (!UIMainController::Instance()) {
        SceneObject* root = MakeWindows();
        World::Current().scenes.KeepAcrossLoads(root);
        UIRect& place = UIRect::Of(*NewObject("Windows", root));
        place.SetAnchors({0, 0}, {1, 1});
        place.SetSizeDelta({});
        auto* windows = root->Get<UIMainController>();
        windows->windowsRoot = windows->sortedWindowsRoot = windows->preloadedWindowsRoot = &place;
    }
    UIMainController::Instance()->popupDatabase =
        AssetBundlesLoader::Instance()->GetBundleAssetByName<PopupDatabase>("ui_main", PopupDatabase::NAME);
}

static bool HasWonAll() {
    const Player* player = Player::Instance();
    return player && player->GetMatch3Level() >= player->GameSettings().GetMaxMatch3Level(Match3Type::Default, "");
}

bool OpenLevel(int number) {
    LoadAllBundles();
    PrepareWindows();
    PlayedLevel::Choose(Match3Type::Default, "", number);
    if (!World::Current().scenes.LoadNow(GameScenes::LEVEL)) return false;
    const bool hasNext = !HasWonAll();
    if (!hasNext)
        for (LevelLoadController* levels : World::Current().FindAll<LevelLoadController>()) levels->AutoLoad = false;
    World::Current().Frame(0);   // it opens the player's next level
    if (!hasNext || LevelLoadController::loadedLevelNum != number) LevelLoadController::EnterLevel(number);
    return true;
}

namespace {

struct LevelReading : Reading {
    std::string mistakes;
    LevelReading() { strict = true; }
    void Report(int line, const std::string& mistake) override { mistakes += fmt::format("line {}: {}\n", line, mistake); }

    void Read(const std::type_info& type, void* record, const Json& json) {
        try {
            ReadFields(*FindType(type), record, json, *this);
        } catch (...) {
            Report(json.line, Describe(std::current_exception()));
        }
    }
    Json Parse(const std::string& text) {
        std::string mistake;
        Json json = Json::Parse(text, &mistake);
        if (!json.IsObject()) mistakes += mistake.empty() ? "it needs braces\n" : mistake + "\n";
        return json;
    }
};

}   // namespace

std::string TryLevel(int number, const std::string& file, const std::string& changes) {
    LevelReading reading;
    auto field = std::make_shared<FieldData>();
    auto balance = std::make_shared<LevelBalance>(LevelBalance{.steps = 30, .capacity = 10000, .coins = 20});
    if (!file.empty()) {
        reading.Read(typeid(FieldData), field.get(), reading.Parse(file)["levelData"]);
    } else if (auto own = LevelLoadController::GetFieldData(number)) {
        *field = *own;
        if (const auto& row = LevelLoadController::currLevelBalance.Get()) *balance = *row;
    }
    if (field->lines.empty()) reading.mistakes += "there is no such level, or it has no rows\n";

    Json ofLevel = Json::Object(), ofRow = Json::Object();
    if (!changes.empty())
        for (const Json& change : reading.Parse(changes)) {
            void* row = balance.get();
            (FindType(typeid(LevelBalance))->FindField(change.name, row) ? ofRow : ofLevel).Set(change.name, change);
        }
    reading.Read(typeid(FieldData), field.get(), ofLevel);
    reading.Read(typeid(LevelBalance), balance.get(), ofRow);
    if (reading.mistakes.empty()) LevelLoadController::triedLevels.Get()[number] = {field, balance};
    return reading.mistakes;
}
