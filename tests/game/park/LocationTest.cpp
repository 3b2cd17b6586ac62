#include "game/park/LocationController.h"

#include "game/park/BuildingGameObject.h"
#include "game/park/LocationAsset.h"
#include "game/quests/QuestSystem.h"
#include "tests/game/core/Game.h"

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
