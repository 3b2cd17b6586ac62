#include <fmt/format.h>

#include <cstdlib>

#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Files.h"
#include "engine/platform/Window.h"
#include "tests/game/match3/powerups/PowerupBoard.h"

namespace {

struct Show {
    const char *name, *board;
    std::function<void(Board&)> begin;
    std::vector<float> moments;   // of the pictures, in seconds
};

void Explode(Board& board, int x, int y) { board.At(x, y)->DestroyChip(true); }
void Mix(Board& board, int x, int y, int toX, int toY) {
    board.At(x, y)->object->SetPosition(board.Cell(toX, toY)->object->Position());
    CHECK(BoostManager::MixPowerups(board.At(x, y), board.At(toX, toY)));
}
void Strike(Board& board, int x, int y) {
    board.At(x, y)->object->Get<Rainbow>()->ActivateForChips(board.At(x + 1, y)->id);
}
void Launch(Board& board, int number, Side side) {
    static_cast<SwapRocket*>(board.field->allRockets.at(static_cast<size_t>(number)).Get())->Activate(side);
}

}   // namespace

// POWERUP_PICTURES=/tmp/powerups test-game-match3-powerups -tc="the game's own power-ups*" leaves pictures there to be looked
// at; POWERUP=Bomb0 only those of one.
TEST_CASE("the game's own power-ups go off with all that belongs to them") {
    const std::vector<float> blast{0.02f, 0.06f, 0.12f, 0.2f, 0.28f, 0.36f, 0.5f, 0.8f};
    const Show shows[] = {
        {"Rest",
         "vvvvvvvvv\n.0..1....\n....*....\n..2...3..\n.........\n....^....\n.........\n.........\n.........",
         [](Board&) {},
         {0, 0.3f, 0.6f, 0.9f}},
        {"Appear", "vvvvvvvvv\n.........\n.........\n.........\n.........\n.........\n.........\n.........\n.........", [](Board& board) {
             Vec3 place = board.Cell(2, 4)->object->Position();
             board.session->Pool()->Pop(Match3Engine::Constants::COLLAPSE_BOMB_EFFECT, PoolManager::Memento{place});
             ContentAssistant::main->GetItem(Match3Engine::Constants::BOMB_APPEAR_EFFECT,
                                             board.field->AddPowerup(6, 4, 1)->object->Position());
         },
         {0.03f, 0.07f, 0.12f, 0.18f, 0.24f, 0.3f, 0.4f, 0.5f}},
        {"Bomb0", "", [](Board& board) { Explode(board, 4, 4); }, blast},
        {"Bomb1", "", [](Board& board) { Explode(board, 4, 4); }, blast},
        {"Bomb2", "", [](Board& board) { Explode(board, 4, 4); }, blast},
        {"Bomb3", "", [](Board& board) { Explode(board, 4, 4); }, blast},
        {
            "Chain",
            "vvvvvvvvv\n.........\n..1......\n....0....\n....0....\n...20....\n.........\n.........\n.........",
            [](Board& board) { Explode(board, 2, 6); },
            {0.1f, 0.27f, 0.35f, 0.52f, 0.6f, 0.8f, 1, 1.3f},
        },
        {
            "MixLine",
            "vvvvvvvvv\n.........\n.........\n.........\n...00....\n.........\n.........\n.........\n.........",
            [](Board& board) { Mix(board, 3, 4, 4, 4); },
            {0.03f, 0.08f, 0.13f, 0.18f, 0.24f, 0.32f, 0.42f, 0.6f},
        },
        {
            "MixCross",
            "vvvvvvvvv\n.........\n.........\n.........\n...11....\n.........\n.........\n.........\n.........",
            [](Board& board) { Mix(board, 3, 4, 4, 4); },
            {0.03f, 0.08f, 0.13f, 0.18f, 0.24f, 0.32f, 0.42f, 0.6f},
        },
        {
            "MixTriple",
            "vvvvvvvvv\n.........\n.........\n.........\n...33....\n.........\n.........\n.........\n.........",
            [](Board& board) { Mix(board, 3, 4, 4, 4); },
            {0.03f, 0.08f, 0.13f, 0.18f, 0.24f, 0.32f, 0.42f, 0.6f},
        },
        {
            "Rainbow",
            "vvvvvvvvv\n.........\n.........\n.........\n....*....\n.........\n.........\n.........\n.........",
            [](Board& board) { Strike(board, 4, 4); },
            {0.2f, 0.35f, 0.45f, 0.6f, 0.75f, 0.9f, 1.05f, 1.2f, 1.4f},
        },
        {
            "RainbowPair",
            "vvvvvvvvv\n.........\n.........\n.........\n...**....\n.........\n.........\n.........\n.........",
            [](Board& board) { Mix(board, 3, 4, 4, 4); },
            {0.02f, 0.08f, 0.14f, 0.22f, 0.3f, 0.45f, 0.6f, 0.9f},
        },
        {"Rocket", "vvvvvvvvv\n.........\n.........\n.........\n..^......\n.........\n.......^.\n.........\n.........", [](Board& board) {
             Launch(board, 0, Side::Right);
             Launch(board, 1, Side::Top);
         },
         {0.05f, 0.15f, 0.3f, 0.42f, 0.48f, 0.55f, 0.7f, 0.9f}},
    };
    const char* folder = std::getenv("POWERUP_PICTURES");
    const char* only = std::getenv("POWERUP");
    for (const Show& show : shows) {
        if (only && std::string(only) != show.name) continue;
        CAPTURE(show.name);
        auto window = Window::Open({.width = 540, .height = 560});
        LogBook log;
        Board board;
        board.world.random.Seed(7);
        board.world.Part<Screen>().ShowIn(window.get());
        auto& assets = board.world.Part<Assets>();
        assets.LookIn(Files::Join(Folders().streaming, "AssetBundles"));
        REQUIRE(assets.LoadNow("commonresources"));
        auto* camera = NewObject("Camera")->Add<Camera>();
        camera->isMain = true;
        camera->clearColor = Color::From({166, 214, 118});
        camera->size = 3.5f;
        board.data.signs.clear();
        for (auto [sign, power] : {std::pair{'0', 1}, {'1', 2}, {'2', 3}, {'3', 4}, {'*', 5}, {'^', 41}}) {
            CellSign cell;
            cell.sign = sign;
            cell.bombPower = power;
            board.data.signs.push_back(cell);
        }
        std::string rows = show.board;
        if (rows.empty()) {
            rows = "vvvvvvvvv";
            for (int row = 1; row < 9; ++row)
                rows += row == 4 ? std::string("\n....") + show.name[4] + "...." : "\n.........";
        }
        board.BuildFrom(*assets.Get<SceneObject>("commonresources", "match3/Board"), rows);
        for (auto& rocket : board.field->allRockets) rocket->object->SetLocalPosition({});
        board.world.RunFor(0.5f);
        for (auto& chip : board.field->allChips)   // three bombs side by side are no line
            CHECK(chip->LockMatch() == (chip->powerup != Chip::PowerupType::None));
        SessionAssistant::SetEventCount(1);
        show.begin(board);
        float time = 0;
        for (float moment : show.moments) {
            for (; time < moment; time += 1 / 60.f) board.Frame();
            if (folder)
                CHECK(board.world.Part<Screen>().TakePicture().SavePng(
                    Files::Join(folder, fmt::format("{}-{:.2f}.png", show.name, moment))));
        }
        board.Settle();
        CHECK(board.Rows().find('-') == std::string::npos);
        CHECK(log.Take() == "");   // every template, clip and effect was there
    }
}
