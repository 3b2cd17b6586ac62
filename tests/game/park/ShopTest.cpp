#include "game/core/PlayedLevel.h"
#include "game/park/shop/ShopController.h"

#include "game/park/location/LocationController.h"
#include "game/park/shop/ShopData.h"
#include "game/park/shop/TrainingController.h"
#include "game/park/shop/TrainingData.h"
#include "tests/game/Game.h"

using Shop::ShopController;
using Shop::Status;
using Training::TrainingController;

namespace {

// Two conditions each: level 3 and level 5 must be reached.
const Game::Content kPark{
    {"settings/BuildingsSettings.json", R"({"type": "BuildingSettingsSpace.BuildingsSettings", "building": [{"name": "kiosk", "steps": [
        {"name": "ruined", "stepType": "default"}, {"name": "cherry", "stepType": "final"}, {"name": "crown", "stepType": "final", "status": "locked"}]}]})"},
    {"settings/Shop/Cutscenes/try.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [{"type": "PauseNode", "Duration": 1}]}]})"},
    {"settings/ShopSettings.json", R"({"type": "ShopPacksStorage", "isOn": true, "packs": [{"type": "ShopPack", "category": "Skins", "shopItems": [
        {"type": "BuildingShopItem", "key": "crown", "serializedStatus": "locked", "buildingName": "kiosk", "skinName": "crown", "prices": [{"currencyType": "Coins", "value": 200}], "cutsceneObjectName": "try",
         "conditions": [{"type": "Match3LevelConditionNode", "LevelCount": 3}, {"type": "Match3LevelConditionNode", "LevelCount": 5}]},
        {"type": "BuildingShopItem", "key": "free", "serializedStatus": "locked"},
        {"type": "BuildingShopItem", "key": "open", "conditions": [{"type": "Match3LevelConditionNode", "LevelCount": 99}]}]}]})"},
    {"settings/TrainingSettings.json", R"({"type": "TrainingSettings", "isOn": true, "trainings": [
        {"type": "TrainingItem", "key": "tango", "animalType": "zebras", "upgrade": {"upgrade": {"progress": 2, "match3Type": "Training", "match3TypeKey": "tango"},
         "prices": [{"currencyType": "Coins", "value": 50}, {"currencyType": "Coins", "value": 400}]},
         "conditions": [{"type": "Match3LevelConditionNode", "LevelCount": 5}, {"type": "Match3LevelConditionNode", "LevelCount": 3}]},
        {"type": "TrainingItem", "key": "nap", "status": "locked", "animalType": "other"}]})"}};

std::string Statuses() {
    std::string all;
    for (auto& item : ShopController::Instance()->shopItems) all += "ulb"[static_cast<int>(item->status)];
    return all;
}

}   // namespace

TEST_CASE("what the shop sells is unlocked for good, and bought for good") {
    {
        Game game(kPark);
        game.Start();
        ShopController& shop = *ShopController::Instance();
        CHECK(Statuses() == "llu");
        game.Progress().Match3Level = 4;
        shop.CheckShopItemsConditions();
        CHECK(Statuses() == "luu");
        game.Progress().Match3Level = 5;
        shop.CheckShopItemsConditions();
        game.Progress().Match3Level = 1;
        shop.CheckShopItemsConditions();
        CHECK(Statuses() == "uuu");
        shop.BuyShopItem("open");
        shop.BuyShopItem("nothing of that name");
        Saved<ShopData>().shopItems.push_back({"from a later version", Status::bought});
        StorageController::Instance()->SaveAll(false);
        CHECK(game.SavedByNow()->Part<ShopData>().shopItems.size() == 4);
    }
    Game again(kPark);
    again.Start();
    CHECK(Statuses() == "uub");
    CHECK(again.heard == "");
    Saved<ShopData>().shopItems.clear();   // another save takes the place of this one
    Saved<ShopData>().Apply();
    CHECK(Statuses() == "llu");
}

TEST_CASE("a look that can't be paid any more is taken off again") {
    Game game(kPark);
    game.Start();
    Building& kiosk = *game->Locations()->GetBuildingByName("kiosk");
    kiosk.MakeCustomizeable();
    auto* crown = ShopController::Instance()->FindItem("crown");
    auto tryOn = [&] {
        kiosk.SetCurrentSkin("cherry");
        crown->Buy(crown->prices[0]);
        kiosk.SetCurrentSkin("crown");
        game.world.RunFor(2);
    };
    crown->status = Status::unlocked;
    tryOn();
    game->TrySubstractCurrency(150, SoftCurrencyType::Coins);
    crown->OnChoise(PopupCallbackType::Accepted);
    CHECK(kiosk.CurrentSkin() == "cherry");
    CHECK_FALSE(kiosk.FindSkinOption("crown")->Purchased);
    CHECK(crown->status == Status::unlocked);
    CHECK(game->GetCoins() == 150);

    game->AddCoins(50, false);
    tryOn();
    crown->OnChoise(PopupCallbackType::Accepted);
    CHECK(kiosk.CurrentSkin() == "crown");
    CHECK(kiosk.FindSkinOption("crown")->Purchased);
    CHECK(crown->status == Status::bought);
    CHECK(game->GetCoins() == 0);
}

TEST_CASE("a training counts the levels of its own track, and what was paid for") {
    {
        Game game(kPark);
        game.Start();
        TrainingController& school = *TrainingController::Instance();
        auto& tango = *school.FindItem("tango");
        int& done = tango.upgrade.upgrade.currentProgress;
        game.Progress().Match3Level = 4;   // the second condition holds, the first one doesn't
        school.CheckItemsConditions();
        CHECK(tango.currentStatus == Status::locked);
        game.Progress().Match3Level = 5;
        school.CheckItemsConditions();
        CHECK(tango.currentStatus == Status::unlocked);
        CHECK(school.FindItem("nap")->currentStatus == Status::locked);

        CHECK_FALSE(school.IsAnyTrainingAvailable());
        school.isAvailable = true;
        CHECK(school.IsTrainingAvailable("Zebras"));
        CHECK_FALSE(school.IsTrainingAvailable("other"));
        CHECK_FALSE(school.IsTrainingAvailable("dragons"));

        auto win = [&](const char* track) {
            PlayedLevel::Choose(Match3Type::Training, track, 1);
            school.TryIncreaseCurrentTrainingItemProgress();
        };
        win("tango");                      // nothing was begun
        school.currentTrainingItem = &tango;
        win("nap");
        CHECK(done == 0);
        tango.BuyAction();
        CHECK(done == 1);
        CHECK(game->GetCoins() == 250);
        CHECK(game->GetMatch3Level("tango", Match3Type::Training) == 2);
        tango.BuyAction();                 // too dear
        CHECK(done == 1);
        CHECK(game->GetCoins() == 250);
        CHECK(game.SavedByNow()->Part<TrainingData>().trainings.size() == 1);
        win("tango");
        win("tango");
        CHECK(done == 2);
        CHECK_FALSE(tango.GetCurrentPrice());
        tango.PlayForceCutSceneAction();
        CHECK_FALSE(school.IsAllTrainingFinished());
    }
    Game again(kPark);
    again.Start();
    CHECK(TrainingController::Instance()->isAvailable);
    CHECK(TrainingController::Instance()->FindItem("tango")->upgrade.upgrade.currentProgress == 1);
}
