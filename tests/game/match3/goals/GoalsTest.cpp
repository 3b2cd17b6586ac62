#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/goals/HiddenElemMiniLogic.h"
#include "game/match3/goals/JuiceMiniLogic.h"
#include "game/match3/goals/PanelCollectingTask.h"
#include "game/match3/goals/TargetHiddenTask.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Juice.h"
#include "tests/game/match3/Attempt.h"

using Match3Engine::Constants;

TEST_CASE("goals stand beside the board in their own order") {
    LogBook log;
    for (bool hasPieces : {true, false}) {   // without its pieces a level can still be won
        Board board;
        auto& assets = board.world.Part<Assets>();
        assets.LookIn(Files::Join(Folders().streaming, "AssetBundles"));
        assets.FinishLoadsEachFrame(true);
        auto* bundles = AssetBundlesLoader::CreateInstance(true);
        REQUIRE(bundles->StreamingBundlesStorage->LoadFromFile());
        for (const char* bundle : {"commonresources", "ui_main"}) bundles->LoadAssetBundle(bundle, true);
        board.world.RunFor(0.2f);
        if (hasPieces)
            for (const char* piece : {"JuiceChip", "Snowflake", "SantaHat", "GroundComposite"}) board.AddTemplate<Chip>(piece);
        board.data.goal1 = {2, 10};
        board.data.goal3 = {4, 5};
        board.data.jam.max = 1;   // a goal of none
        board.data.collectibleItems = {{true, 1007, 10, 1, 4}, {false, 1006, 10, 1, 4}};
        board.Build("AABA");
        board.data.lines[0].cells[0].coins = 2;
        board.data.lines[0].cells[1].oldMud = "GROUND_WITH_DOUBLE_DIAMONDS";
        auto* logic = board.session->object->Add<CollectLevelLogic>();
        logic->Initialize(board.data);
        std::string goals;
        for (auto& task : logic->GetMainTaskList()) goals += fmt::format("{}x{} ", task->Need(), task->TargetId);
        CHECK(goals == (hasPieces ? "4x1007 0x8 5x4 10x2 4x12 " : "5x4 10x2 "));
        CHECK(logic->CollectionItem(4));
        CHECK_FALSE(logic->CollectionItem(1006));
        CHECK((log.Take().find("This game has no Snowflake yet") == std::string::npos) == hasPieces);
    }
}

TEST_CASE("pieces on their way are enough for a goal; the next of them go to another one, or to none") {
    Attempt level("AABA", {.steps = 9}, [](FieldData& data) { data.goal1 = {1, 2}; });
    SceneObject* jar = NewObject("Jar");
    auto hidden = std::make_shared<TargetHiddenTask>(1, 1, jar);
    level.logic->AddTask(hidden);
    CollectItemData apple{.id = 1, .prefabName = "SimpleChipCollectEffect_1"};
    auto collect = [&] { return level.logic->Collect(apple); };
    CHECK((collect() && collect() && collect()));
    CHECK_FALSE(collect());
    CHECK(level.logic->GetTask(1)->Collected() == 0);
    CHECK_FALSE(level.session->CanIFinish());   // until they have landed
    CHECK_FALSE(level.logic->IsComplete());

    level.logic->RemoveTask(hidden.get());      // its flight ends all the same
    level.world.RunFor(3);
    CHECK(level.logic->GetTask(1)->Collected() == 2);
    CHECK(hidden->Collected() == 1);
    CHECK(level.logic->IsFinished());
}

TEST_CASE("what can come no more must not give way to power-ups") {
    Attempt level("AABA", {.steps = 9}, [](FieldData& data) { data.goal1 = {7, 2}; });
    CHECK(level.logic->CanReplaceItem(1));
    CHECK_FALSE(level.logic->CanReplaceItem(7));
    ChipSet::AddExtraChip(7, 10);
    CHECK(level.logic->CanReplaceItem(7));
}

TEST_CASE("juice comes in as long as the level wants more of it, and never more at once than it allows") {
    Board board;
    board.AddChip("JuiceChip", Constants::Jam)->object->Add<Juice>();
    board.data.jam = {.chance = 100, .max = 3, .total = 5};
    board.Build("vvvv\n....");
    auto* juice = board.session->object->Add<JuiceMiniLogic>();
    juice->Initialize(board.data);
    auto onBoard = [&] { return std::ranges::count_if(board.field->allChips, [](auto& chip) { return chip->id == Constants::Jam; }); };
    auto empty = [&](int y) {
        for (int x = 0; x < 4; ++x) board.Clear(x, y);
        board.Settle();
    };
    board.Frame();
    CHECK(ChipSet::HasChip(7));
    empty(0);
    CHECK(onBoard() == 3);
    CHECK_FALSE(ChipSet::HasChip(7));
    CHECK_FALSE(juice->IsComplete());
    for (int tries = 0; tries < 20 && !juice->IsComplete(); ++tries) {
        empty(tries % 2);
        CHECK(onBoard() <= 3);
    }
    CHECK(juice->IsComplete());
    board.Frame();
    CHECK_FALSE(ChipSet::HasChip(7));
}

TEST_CASE("a hidden picture is found when the last grass over it is gone") {
    Attempt level("AABACCDC\nBCDEBCDE", {.steps = 9}, [](FieldData& data) { data.photoFragments = {{0, 0, 0, {}}}; });
    auto* picture = NewObject("Picture")->Add<Gnome>();
    picture->endX = 1;
    Jelly* grass[] = {NewObject("Grass")->Add<Jelly>(), NewObject("Grass")->Add<Jelly>()};
    for (int x : {0, 1}) {
        level.Cell(x, 0)->SetJelly(grass[x]);
    }
    auto* pictures = level.logic->GetMatch3MiniLogic<HiddenElemMiniLogic>();
    REQUIRE(pictures);
    pictures->Initialize(level.field->fieldData);
    level.logic->GetTask(Constants::PhotoPart)->SetNeed(1);
    for (int x : {0, 1}) {
        level.Frame();
        CHECK(pictures->CollectedCount() == 0);
        level.field->RemoveCachedItem(grass[x]);
        level.Cell(x, 0)->SetJelly(nullptr);
    }
    level.Frame();
    CHECK(pictures->CollectedCount() == 1);
    level.PlayUntil("won");
}

TEST_CASE("a picture that no grass covers is found at once") {
    Attempt level("AABACCDC\nBCDEBCDE", {.steps = 9}, [](FieldData& data) { data.photoFragments = {{0, 0, 0, {}}}; });
    NewObject("Picture")->Add<Gnome>();
    auto* pictures = level.logic->GetMatch3MiniLogic<HiddenElemMiniLogic>();
    pictures->Initialize(level.field->fieldData);
    level.Frame();
    CHECK(pictures->CollectedCount() == 1);
}

TEST_CASE("pieces that stand there at the start count, however their cell names them") {
    for (const CellData& cell : {CellData{.id = Constants::Snowflake}, CellData{.fruit = Constants::Snowflake}}) {
        Level level("xBx\nCCA\nBAC", {With('x', cell)}, 6,
                    [](FieldData& data) { data.collectibleItems = {{.id = Constants::Snowflake, .chance = 10, .maxOnField = 2, .total = 9}}; });
        CHECK_FALSE(ChipSet::HasChip(Constants::Snowflake));
    }
}
