#include "game/park/location/LocationController.h"

#include "engine/animation/Figure.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/location/IdleFigure.h"
#include "game/park/location/LocationAsset.h"
#include "game/quests/QuestSystem.h"
#include "tests/game/Game.h"

namespace {

// A park with locations of which each has a bundle, and the story in one of them.
struct Locations : Game {
    LocationAssetManager* manager;

    Locations(const std::vector<std::string>& bundles, int current) : Game(Files(bundles)) {
        Start();
        for (const std::string& bundle : bundles) AssetBundlesLoader::Instance()->StreamingBundlesStorage->AddBundleParams({bundle});
        auto& quests = *Quests::QuestSystem::Instance();
        quests.Chapters.push_back(std::make_unique<Quests::Chapter>(Quests::Chapter{"here", current}));
        quests.CurrentChaperId = "here";
        EnterScene(bundles);
    }
    void EnterScene(const std::vector<std::string>& bundles) {
        manager = NewObject("Locations")->Add<LocationAssetManager>();
        for (const std::string& bundle : bundles) {
            manager->locationParts.push_back({bundle});
            auto* place = NewObject(bundle, manager->object)->Add<LocationAsset>();
            place->bundleName = bundle;
            place->assetName = "Location";
        }
    }
    std::string Seen() const {
        std::string all;
        for (auto& building : manager->buildings) all += building->buildingName + " ";
        return all;
    }

 private:
    static Content Files(const std::vector<std::string>& bundles) {
        Content files;
        for (const std::string& bundle : bundles)
            if (bundle != "loc9def")   // one that is lost
                files[bundle + "/Location.json"] = R"({"type": "Template", "components": [{"type": "BuildingGameObject", "buildingName": ")" + bundle + "\"}]}";
        return files;
    }
};

}   // namespace

TEST_CASE("the park loads the looks that the story needs") {
    Locations game({"loc1def", "loc2def", "loc3def", "loc1rep", "loc2rep", "loc3rep", "loc4rep"}, 2);
    LocationController park;
    park.LoadLocationAssets();
    game.world.RunFor(0.2f);
    CHECK(game.Seen() == "loc2def loc3def loc1rep loc2rep ");
    CHECK(park.GetLoadingProgressValue() == 1);
    auto* bundles = AssetBundlesLoader::Instance();
    CHECK(bundles->IsAssetBundleLoaded("loc3rep"));   // for the next chapter
    CHECK_FALSE(bundles->IsAssetBundleLoaded("loc1def"));
    CHECK_FALSE(bundles->IsAssetBundleLoaded("loc4rep"));

    park.LoadLocationAssets(4);                       // the story moves on
    game.world.RunFor(0.2f);
    CHECK(game.Seen() == "loc2def loc3def loc1rep loc2rep loc3rep loc4rep ");

    DestroyNow(game.manager->object);                 // and later the scene is loaded anew
    game.EnterScene({"loc4rep"});
    for (int i = 0; i < 2; ++i) park.LoadLocationAssets();
    CHECK(game.Seen() == "loc4rep ");
}

TEST_CASE("a lost location does not keep the player out of the park") {
    Locations game({"loc9def", "loc1def"}, 1);
    LocationBundlesController bundles;
    bool isThere = false;
    bundles.LoadAssetsToScene({}, [&](bool) { isThere = true; });
    CHECK_FALSE(isThere);
    CHECK(bundles.GetProgressString() == "0/2");
    game.world.RunFor(0.2f);
    CHECK(isThere);
    CHECK(game.Seen() == "loc1def ");
}

TEST_CASE("whoever stands in the park waves now and then, also after a level has hidden him") {
    Game game({{"characters/keeper.json", R"({"type": "Template", "components": [
        {"type": "Figure", "sheet": {"type": "FigureSheet", "parts": [{"name": "head"}]},
         "clip": {"type": "Clip", "length": 4, "loop": true, "tracks": {"head:angles": [[0, 0], [4, 4]]}}, "clips": ["wave"]}, {"type": "IdleFigure"}]})"},
               {"characters/wave.json", R"({"type": "Clip", "length": 1, "tracks": {"head:angles": [[0, 0], [1, 90]]}})"}});
    game.assets.LoadNow("characters");
    SceneObject* keeper = Clone(game.assets.Get<SceneObject>("characters/keeper"));
    auto waves = [&] {
        int frames = 0;
        for (int i = 0; i < 30 * 20; ++i) {
            game.world.Frame(0.05f);
            frames += keeper->Get<Figure>()->Track(1).IsPlaying("wave");
        }
        return frames / 20;   // seconds of 30
    };
    CHECK(waves() >= 1);
    keeper->SetActive(false);
    game.world.RunFor(1);
    keeper->SetActive(true);
    CHECK(waves() >= 1);
    CHECK(waves() <= 7);
}
