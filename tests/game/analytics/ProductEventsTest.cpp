#include "engine/platform/NativeBridge.h"
#include "game/core/PlayedLevel.h"
#include "game/economy/bank/IAPProductsStorage.h"
#include "game/economy/bank/IapController.h"
#include "game/economy/products/ProductSources.h"
#include "game/economy/products/ProductsPack.h"
#include "tests/game/analytics/BackOffice.h"

TEST_CASE("things that move") {
    HeardGame game;
    game.Start();
    PlayedLevel::Choose(Match3Type::Default, "", 42);
    game.Office().ProductMovements({.productId = 2, .productName = "Lives", .movementSourceTypeId = 7, .productActionId = 1, .amount = 1, .isReward = true});
    game.Expect("PRODUCT_MOVEMENTS", R"({"movement_source_id": "42", "movement_source_type_id": 7,
        "product_action_id": 1, "product_count": 1, "product_id": "2", "product_name": "Lives", "offer_id": "",
        "quest_order_id": 1, "attribute_name1": "bonus", "attribute_value1": 1, "attribute_name2": "",
        "payment_amount_1": 0, "payment_product_id_1": "1", "payment_product_name_1": "Coins"})");
    CHECK(game.Member("PRODUCT_MOVEMENTS", "attribute_name9") == game.events.back().event["keyid"].Text());

    auto source = std::make_unique<Products::CurrencySource>();
    source->m_ProductId = 1, source->m_ProductName = "Coins";
    auto product = std::make_shared<Products::Product>();
    product->m_Source = source.get(), product->m_Count = 30;
    Products::ProductsPack pack;
    pack.m_SourceId = "Location", pack.m_SourceTypeId = 4, pack.m_Products = {product};
    pack.WhenLoaded();
    pack.Track(8, "get_more_lives");
    game.Expect("PRODUCT_MOVEMENTS", R"({"product_count": 30, "movement_source_id": "Location",
        "movement_source_type_id": 4, "attribute_value1": 1, "attribute_name2": "get_more_lives"})");
    product->Track(3, 250);
    game.Expect("PRODUCT_MOVEMENTS", R"({"product_action_id": 3, "attribute_value1": 0, "payment_amount_1": 250})");
}

TEST_CASE("a payment for an offer, from the press to the goods") {
    HeardGame game({{"resources/StoreProductsData.json", R"({"ProductsData": [
                        {"productKey": "pack", "price": 1.99, "rewards": [{"id": "Coins", "amount": 1000}, {"id": "BoosterHammer", "amount": 3}]},
                        {"productKey": "plain", "price": 4.99, "rewards": [{"id": "Coins", "amount": 600}]}]})"}});
    game.Start();
    game.events.clear();
    IapController& store = *IapController::Instance();
    IAPProduct& pack = *store.GetProduct("pack");
    pack.IsOfferProduct = true;
    pack.PreviousKey = "plain";

    game.Office().DepositTrigger(pack, "shop", 2, "Location");
    game.Expect("DEPOSIT_TRIGGER", R"({"trigger_id": "pack", "trigger_type": "shop", "trigger_type_id": "2",
        "player_location": "Location", "item_id": "", "item_name": "Coins_1000|BoosterHammer_3", "resource1_id": "1",
        "resource15_id": ""})");
    const std::string before = game.events.back().event["internal_transaction_id"].Text();
    ++game.now;
    game.Office().SendTransaction(pack);
    const std::string transaction = game.events.back().event["internal_transaction_id"].Text();
    CHECK(transaction != before);
    game.Expect("SEND_TRANSACTION", R"({"offer_id": "pack", "receive_amount_1": 1000, "bonus_amount_1": 400,
        "offer_segment_id": "", "attribute_name8": "price_usd", "attribute_value8": 1.99, "payment_method_id": 9,
        "package_id": ""})");
    game.Office().ResultTransactionProductMovements(pack, pack.RewardsList, 5, transaction);
    game.Office().ResultTransaction(&pack, IAP::TXN_RESULT::Authorized, "pack", "order-7", true);
    CHECK(game.Names() == "DEPOSIT_TRIGGER SEND_TRANSACTION PRODUCT_MOVEMENTS PRODUCT_MOVEMENTS TRANSACTION_RESULT");
    game.Expect("PRODUCT_MOVEMENTS", R"({"product_action_id": 15, "product_id": "11", "product_count": 3,
        "offer_id": "pack", "attribute_value1": 0})");
    CHECK(game.Member("PRODUCT_MOVEMENTS", "movement_source_id") == transaction);
    game.Expect("TRANSACTION_RESULT", R"({"external_transaction_id": "order-7", "transaction_status_id": 1,
        "bonus_amount_1": 400, "attribute_value8": 1.99})");
    CHECK(game.Member("TRANSACTION_RESULT", "internal_transaction_id") == transaction);

    game.Office().ResultTransaction(nullptr, IAP::TXN_RESULT::Authorized, "gone", "gone", true);   // no longer sold
    CHECK(game.events.size() == 5);
}
