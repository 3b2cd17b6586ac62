#include "game/park/location/LocationController.h"

#include "engine/animation/Figure.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/park/location/IdleFigure.h"
#include "game/park/location/LocationAsset.h"
#include "game/park/location/ParkLife.h"
#include "game/park/location/SwayingSprite.h"
#include "game/quests/QuestSystem.h"
#include "tests/game/Game.h"

namespace {

// A park with a tree and a swing in each of its locations, and the story in one of them. Each look has a tree of its own.
struct Locations : Game {
    LocationAssetManager* manager;
    std::vector<std::string> bundles;

    Locations(const std::vector<std::string>& bundles, int current) : Game(Files(bundles)), bundles(bundles) {
        Start();
        for (const std::string& bundle : bundles) AssetBundlesLoader::Instance()->StreamingBundlesStorage->AddBundleParams({bundle});
        auto& quests = *Quests::QuestSystem::Instance();
        quests.Chapters.push_back(std::make_unique<Quests::Chapter>(Quests::Chapter{"here", current}));
        quests.CurrentChaperId = "here";
        EnterScene();
    }
    void EnterScene() {
        manager = NewObject("Locations")->Add<LocationAssetManager>();
        manager->maps = {"resources/Map"};
        for (const std::string& bundle : bundles) manager->locationParts.push_back({bundle});
        manager->locationParts.push_back({"loc7def"});   // nobody has drawn it yet
    }
    // The look of the tree and of the swing in each location.
    std::string Seen() const {
        std::string all;
        for (auto* tree : manager->object->GetAllBelow<SpriteRenderer>()) all += tree->sprite ? tree->sprite->bundle + " " : "- ";
        all += "| ";
        for (auto* swing : manager->object->GetAllBelow<LocationAsset>()) all += swing->object->Children().empty() ? "- " : swing->object->Children()[0]->name + " ";
        return all;
    }

 private:
    static Content Files(const std::vector<std::string>& bundles) {
        Content files{{"resources/Map.json", R"({"type": "Template", "children": [
            {"shows": "loc1/park/tree"}, {"shows": "loc2/park/tree"}, {"shows": "loc3/park/tree"}, {"shows": "loc4/park/tree"},
            {"components": [{"type": "LocationAsset", "bundleName": "loc1", "assetName": "swing"}]},
            {"components": [{"type": "LocationAsset", "bundleName": "loc2", "assetName": "swing"}]},
            {"components": [{"type": "LocationAsset", "bundleName": "loc3", "assetName": "swing"}]}]})"}};
        for (const std::string& bundle : bundles) {
            if (bundle == "loc2def" && bundles.size() == 2) continue;   // one that is lost
            files[bundle + "/park.json"] = R"({"type": "SpriteAssetData", "folder": "park"})";
            files[bundle + "/park/tree.json"] = R"({"type": "Sprite"})";
            files[bundle + "/swing.json"] = R"({"type": "Template", "children": [{"name": ")" + bundle + R"("}], "name": ")" + bundle + "\"}";
        }
        return files;
    }
};

}   // namespace

TEST_CASE("each location has the look that the story has given it") {
    Locations game({"loc1def", "loc2def", "loc3def", "loc1rep", "loc2rep", "loc3rep", "loc4rep"}, 2);
    auto* bundles = AssetBundlesLoader::Instance();
    bundles->LoadAssetBundle("loc2rep", true);        // sooner than its first look
    game.Pass();
    LocationController park;
    park.LoadLocationAssets();
    CHECK(park.GetLoadingProgressString() == "1/4");
    game.world.RunFor(0.2f);
    CHECK(game.Seen() == "loc1rep loc2rep loc3def - | loc1rep loc2rep loc3def ");
    CHECK(park.GetLoadingProgressValue() == 1);
    CHECK(bundles->IsAssetBundleLoaded("loc3rep"));   // for the next chapter
    CHECK_FALSE(bundles->IsAssetBundleLoaded("loc1def"));
    CHECK_FALSE(bundles->IsAssetBundleLoaded("loc4rep"));

    park.LoadLocationAssets(3);                       // the story moves on
    game.Pass();
    CHECK(game.Seen() == "loc1rep loc2rep loc3rep - | loc1rep loc2rep loc3rep ");

    DestroyNow(game.manager->object);                 // and later the scene is loaded anew
    game.EnterScene();
    for (int i = 0; i < 2; ++i) park.LoadLocationAssets();
    game.world.RunFor(0.2f);
    CHECK(game.Seen() == "loc1rep loc2rep loc3def - | loc1rep loc2rep loc3def ");
    CHECK(game.heard == "");
}

TEST_CASE("a lost location does not keep the player out of the park") {
    Locations game({"loc2def", "loc1def"}, 1);
    LocationBundlesController bundles;
    std::string told;
    bundles.LoadAssetsToScene({}, [&](bool) { told += "first "; });
    bundles.LoadAssetsToScene(
        {}, [&](bool) { told += "second "; }, 1);   // it waits
    CHECK(told == "");
    CHECK(bundles.GetProgressString() == "0/2");
    game.world.RunFor(0.2f);
    CHECK(told == "first second ");
    CHECK(game.Seen() == "loc1def - | loc1def - - ");
}

TEST_CASE("the name of a bundle tells its location and its look") {
    for (auto [bundle, look, location] : {std::tuple("loc1def", "def", 1),
                                          {"loc12rep", "rep", 12},
                                          {"loc12rep", "def", -1},
                                          {"loc3defcommon", "def", 3},
                                          {"locdef", "def", -1},
                                          {"loc locloc4repsd", "rep", 4},
                                          {"", "rep", -1}}) {
        CAPTURE(bundle);
        int found = 0;
        CHECK(LocationBundlesController::Success(bundle, look, found) == (location > 0));
        CHECK(found == location);
    }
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

TEST_CASE("a finger meets what grows and lives in the park, the nearest first") {
    Game game({{"ui_main/Meadow.json", R"({"type": "Template",
        "components": [{"type": "ParkLife", "leaves": "Leaves", "shortestPause": 1000, "longestPause": 1000}, {"type": "BoxCollider", "center": [0, 0, 50], "size": [40, 40, 1]}],
        "children": [
            {"name": "Leaves", "components": [{"type": "ParticleSystem", "rate": 0, "playsAtOnce": false}]},
            {"name": "Tree", "place": [0, 2], "components": [{"type": "SwayingSprite", "sprite": "ui_main/Crown", "leaves": "#FFFFFF"}]},
            {"name": "Zebra", "place": [0, 1], "components": [{"type": "IdleFigure"}, {"type": "SpriteRenderer", "sprite": "ui_main/Crown"}]}]})"},
               {"ui_main/Crown.json", R"({"type": "Sprite", "rect": [0, 0, 200, 200]})"}});
    game.Start();
    SceneObject* meadow = Clone(game.assets.Get<SceneObject>("ui_main/Meadow"));
    NewObject("Camera")->Add<Camera>()->isMain = true;
    game.Pass();
    SceneObject* zebra = meadow->FindBelow("Zebra");
    auto leaves = [&] { return meadow->GetBelow<ParticleSystem>()->Particles().size(); };
    auto tap = [&](Vec2 place) {
        PointerEvent finger;
        finger.worldPoint = place;
        meadow->Get<ParkLife>()->OnClick(finger);
        game.world.RunFor(0.05f);
    };
    tap({0, 1.5f});   // both are there, and the zebra stands in front
    CHECK(zebra->Position().y > 1.05f);
    CHECK(leaves() == 0);
    game.world.RunFor(1);
    CHECK(zebra->Position().y == 1);
    tap({0, 2.5f});
    CHECK(zebra->Position().y == 1);
    CHECK(leaves() == 3);
    tap({8, 8});
    CHECK(leaves() == 3);
}
