#include "engine/base/Describe.h"
#include "game/core/PlayedLevel.h"
#include "game/economy/gifts/RewardFlights.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/ProductsPackStorage.h"
#include "game/economy/products/RewardsList.h"
#include "game/player/ProgressData.h"
#include "game/story/cutscenes/ActionManager.h"
#include "tests/game/Game.h"

using namespace Products;

namespace {

const Game::Content kPacks{{"settings/ProductsPackStorage.json", R"({"type": "ProductsPackStorage", "m_Packs": [
    {"type": "WeightedProductsPack", "m_Key": "Box", "m_Products": [
        {"type": "WeightedProduct", "m_Count": 1, "m_Weight": 1, "m_Source": "Coins"}, {"type": "WeightedProduct", "m_Count": 2, "m_Weight": 0, "m_Source": "Coins"}]},
    {"type": "ProductsPack", "m_Key": "Box", "m_Products": []},
    {"type": "ProductsPack", "m_Key": "All", "m_SourceId": "Park", "m_Products": [
        {"type": "Product", "m_Count": 40, "m_Source": "Coins"}, {"type": "Product", "m_Count": 2, "m_Source": "Hammer"},
        {"type": "Product", "m_Count": 3, "m_Source": "Lives"}, {"type": "Product", "m_Count": 3600, "m_Source": "Unlimited"}]},
    {"type": "ProductsPack", "m_Key": "Early", "m_Products": [{"type": "Product", "m_Count": 1, "m_Source": "Trowel"}]},
    {"type": "NestedMatch3ProductsPackWithPrice", "m_Key": "Ladder", "m_SourceTypeId": -1, "m_SourceId": "Match3", "m_ChildPacks": [
        {"type": "ProductsPackWithPrice", "m_Price": 90, "m_Products": [{"type": "Product", "m_Count": 5, "m_Source": "Coins"}]}]},
    {"type": "NestedWeightedProductsPack", "m_Key": "Chest", "m_ChildPacks": [
        {"type": "WeightedProductsPack", "m_Products": [{"type": "WeightedProduct", "m_Count": 1, "m_Weight": 1, "m_Source": "Coins"},
                                                       {"type": "WeightedProduct", "m_Count": 2, "m_Weight": 1, "m_Source": "Coins"}]},
        {"type": "WeightedProductsPack", "m_Products": [{"type": "WeightedProduct", "m_Count": 3, "m_Weight": 1, "m_Source": "Coins"}]}]},
    {"type": "ABProductsPack", "packId": "gifts", "packs": [{"type": "ProductsPack", "m_Key": "Group", "m_Products": [{"type": "Product", "m_Count": 7, "m_Source": "Coins"}]}]}
]})"},
                           {"settings/Coins.json", R"({"type": "CurrencySource", "m_CurrencyType": "Coins"})"},
                           {"settings/Hammer.json", R"({"type": "BoosterSource", "m_BoosterType": "Hammer"})"},
                           {"settings/Trowel.json", R"({"type": "BoosterSource", "m_BoosterType": "Hammer", "m_WhileLocked": "Pinwheel"})"},
                           {"settings/Pinwheel.json", R"({"type": "BoosterSource", "m_BoosterType": "Lightning"})"},
                           {"settings/Lives.json", R"({"type": "LivesSource"})"},
                           {"settings/Unlimited.json", R"({"type": "InfinityLivesSource"})"}};

}   // namespace

TEST_CASE("a pack gives all that is in it") {
    Game game(kPacks);
    game.Start();
    game.Progress().Hearts = 1;
    auto& packs = *game->ProductPackStorage();
    auto* all = packs.GetPack<ProductsPack>("All");
    REQUIRE(all);
    CHECK(all->Products()[0]->m_ParentProductsPack.Get() == all);
    all->Use();
    CHECK(game->GetCoins() == 340);
    CHECK(game->GetBoosterCount(BoosterType::Hammer) == 2);
    CHECK(game->GetHearts() == 5);
    CHECK(game->GetInfinityLivesTimeLeft() == 3600);
    CHECK_FALSE(all->Products()[2]->CanBeUsed());   // no heart is missing
    packs.GetPack("Group")->Use();
    CHECK(game->GetCoins() == 347);
    CHECK(game.heard == "");
}

TEST_CASE("a present holds nothing that the player can't use yet") {
    Game game(kPacks);
    game.Start();
    for (auto [level, pinwheels, trowels] : {std::tuple{11, 1, 0}, {12, 1, 1}}) {
        CAPTURE(level);
        game.Progress().Match3Level = level;
        game->ProductPackStorage()->GetPack("Early")->Use();
        CHECK(game->GetBoosterCount(BoosterType::Lightning) == pinwheels);
        CHECK(game->GetBoosterCount(BoosterType::Hammer) == trowels);
    }
}

TEST_CASE("a scene gives a thing, also to whoever skips it") {
    Game::Content content = kPacks;
    content.insert({"settings/ActionsScriptableObjects/scene.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [
        {"type": "PauseNode", "Duration": 1}, {"type": "GiftActionNode", "gift": {"type": "Product", "m_Count": 40, "m_Source": "Coins"}}]}]})"});
    for (bool isSkipped : {false, true}) {
        CAPTURE(isSkipped);
        Game game(content);
        game.Start();
        const int before = game->GetCoins();   // the first one may have been saved
        auto& scenes = *ActionManager::CreateInstance(true);
        REQUIRE(scenes.ReadFromAsset("scene", nullptr, true));
        scenes.DoStart();
        game.world.RunFor(0.1f);
        if (isSkipped) scenes.DoForceComplete();
        game.world.RunFor(2);
        CHECK_FALSE(scenes.IsRunning);
        CHECK(game->GetCoins() == before + 40);
    }
}

TEST_CASE("packs are found by their keys, drawn by their weights, and drawn again as before") {
    Game game(kPacks);
    game.Start();
    auto& packs = *game->ProductPackStorage();
    CHECK_FALSE(packs.GetPack<ProductsPack>("Box"));   // the first one is of another kind
    for (int i = 0; i < 20; ++i) CHECK(packs.GetPack<WeightedProductsPack>("Box")->WeightedProducts().GetRandomWeightedItem()->Count() == 1);

    auto* ladder = packs.GetPack<NestedProductsPackWithPrice>("Ladder");
    for (auto [type, id] : {std::pair{Match3Type::Default, 1}, {Match3Type::Training, 16}}) {
        PlayedLevel::Choose(type, "", 0);
        CHECK(ladder->ChildPacks()[0]->SourceTypeId() == id);
        CHECK(ladder->ChildPacks()[0]->SourceId() == "Match3");
    }

    auto* chest = packs.GetPack<NestedWeightedProductsPack>("Chest");
    std::vector<int> drawn{5};
    const auto first = chest->GetWeightedProducts(drawn);
    REQUIRE(drawn.size() == 2);
    for (int i = 0; i < 10; ++i) CHECK(chest->GetWeightedProducts(drawn) == first);
    drawn = {7, 0};
    CHECK(chest->GetWeightedProducts(drawn).size() == 1);
}

TEST_CASE("what a purchase gives is read whole or not at all") {
    Game game;
    game.Start();
    auto read = [](const char* text) { return RewardsList(Json::Parse(text)); };
    RewardsList rewards = read(R"([{"id": "BoosterHammer", "amount": "2"}, {"id": "COINS", "amount": 500}, {"id": "Lives", "amount": 3}, {"id": "12", "amount": 7},
                                   {"id": "LivesRefill", "amount": 1}, {"id": "RandomCoins", "amount": 9}])");
    CHECK(rewards.GetCoinsReward()->GetAmount() == 500);
    CHECK(rewards.Rewards[0]->GetUIPrefabNameSpecialOffers() == "booster_hammer");
    game.Progress().Hearts = 0;
    rewards.ReceiveAllRewards();
    CHECK(game->GetCoins() == 300 + 500 + 3 + 7);
    CHECK(game->GetBoosterCount(BoosterType::Hammer) == 2);
    CHECK(game->GetHearts() == 5);
    for (const char* broken : {R"([{"id": "Sweets", "amount": 1}])", R"([{"id": "Coins"}])", R"([{"id": "Coins", "amount": "many"}])"}) CHECK_THROWS(read(broken));
    CHECK_FALSE(read("[]").GetCoinsReward());
}

TEST_CASE("rewards fly in an arch to where they are counted") {
    World world;
    SceneObject *from = NewObject("From"), *to = NewObject("To"), *coin = NewObject("Coin");
    from->SetPosition({0, 4}), to->SetPosition({2, -2});
    const Vec3 middle{0.8509035f, 2.8509036f};
    float nearest = 10;
    GameObjectExtensions::FlyToPoint(coin, from, to, 1).OnStep([&](float) { nearest = std::min(nearest, Distance(coin->Position(), middle)); });
    world.RunFor(1.1f, 0.01f);
    CHECK(coin->Position() == Vec3{2, -2});
    CHECK(nearest < 0.1f);
    CHECK(GameObjectExtensions::ApproximatelyEqual({}, {0.1f, 0}, 0.1f));
    CHECK_FALSE(GameObjectExtensions::ApproximatelyEqual({}, {0.11f, 0}, 0.1f));
}
