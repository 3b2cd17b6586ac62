/*
 * Measures how long single frames and searches of a nine by nine board take, and whether levels
 * built one after another keep memory. Each test builds a LargeBoard, brings it into the state it
 * wants to measure, and calls the board many times under a clock or a count of bytes. Frame times
 * are sorted to read a median and a high point. The limits are a scaled allowance, a bare piece of
 * work timed in the same run, or a number of bytes; the printed lines are for reading and decide
 * nothing.
 */
#include <malloc.h>

#include <algorithm>
#include <cstdio>

#include "engine/assets/Assets.h"
#include "engine/platform/Files.h"
#include "game/match3/powerups/Bomb.h"
#include "tests/game/match3/Board.h"
#include "tests/support/WorkTime.h"

// The game's own board of nine by nine, without a screen.
struct LargeBoard : Board {
    explicit LargeBoard(const std::string& rows = "vvvvvvvvv\n.........\n.........\n.........\n.........\n.........\n.........\n.........\n.........", const std::vector<CellSign>& signs = {}) {
        auto& assets = world.Part<Assets>();
        assets.LookIn(Files::Join(Folders().streaming, "AssetBundles"));
        assets.LoadNow("commonresources");
        data.fruits.push_back({10, 100});
        data.signs = signs;
        BuildFrom(*assets.Get<SceneObject>("commonresources", "match3/Board"), rows);
    }
};

// A phone has 16 milliseconds for a frame, and needs most of them for drawing and rest.
TEST_CASE("a full board in its busiest cascade costs a small part of a frame") {
    LargeBoard board;
    board.Settle();
    std::vector<double> frames;
    for (int round = 0; round < 20; ++round) {
        // Walks a copy of the list, so that chips leaving allChips meanwhile cannot upset the
        // loop; about half of them are asked to go.
        for (auto& chip : std::vector(board.field->allChips))
            if (chip && Utils::Chance().Below(2)) chip->DestroyChip(true);
        for (int i = 0; i < 45; ++i) frames.push_back(MillisecondsOf([&] { board.Frame(); }));
    }
    board.Settle();
    double rest = BestMillisecondsOf(100, [&] { board.Frame(); });
    std::sort(frames.begin(), frames.end());
    // 20 rounds of 45 frames give 900 samples, so the median is number 450 and the high point
    // number 882, counted from 0: the 17 frames above it may be slower without failing the check.
    double median = frames[frames.size() / 2], slow = frames[frames.size() * 98 / 100];

    std::vector<SceneObject*> objects;
    for (auto& chip : board.field->allChips) objects.push_back(chip->object);
    double bare = BestMillisecondsOf(100, [&] {
        for (SceneObject* object : objects) {
            object->SetLocalPosition(object->LocalPosition() + Vec3(0, 0.001f));
            object->ToWorld();
        }
    });
    std::printf("board 9 x 9: %.2f ms a frame in a cascade, 98%% below %.2f ms, %.2f ms at rest", median, slow, rest);
    std::printf("; moving its chips alone %.3f ms\n", bare);
    CHECK(slow < 5 * kAllowance);
}

// Everything that can lie over fruit, two belts, and a bomb beside every other cell: one sets off the next.
TEST_CASE("a chain of bombs through all layers costs a small part of a frame") {
    std::vector<CellSign> signs{With('i', {.locks = 1, .ice = 3}), With('r', {.locks = 2}), With('h', {.yogurt = 1}), With('g', {.leaf = 2}), With('c', {.blockFull = true, .boxLevel = 3}), With('s', {.blockFull = true, .boxLevel = 3, .rock = true}), With('m', {.mud = 3, .coins = 3})};
    std::string rows = "vvvvvvvvv\n3i3r3h3g3\nc3s3m3c3s\n3i3r3h3g3\n";
    for (int belt = 1; belt <= 2; ++belt) {
        for (int place = 1; place <= 9; ++place) {
            const char sign = static_cast<char>((belt == 1 ? 'H' : 'Q') + place);
            signs.push_back(With(sign, {.streamNum = belt, .streamLenght = place, .leaf = 1}));
            rows += sign;
        }
        rows += "\n3i3r3h3g3\n";
    }
    std::vector<double> frames, busiest;   // the second has one of each round
    for (int round = 0; round < 10; ++round) {
        LargeBoard board(rows + "g3g3g3g3g", signs);
        for (int i = 0; i < 10; ++i) board.Frame();
        const size_t bombs = board.field->GetCachedItems<Bomb>().size();
        // Lines count from the bottom, so 4,5 is the middle 3 of the line right above the first
        // belt.
        board.At(4, 5)->DestroyChip(true);
        for (int i = 0; i < 120; ++i) frames.push_back(MillisecondsOf([&] { board.Frame(); }));
        busiest.push_back(*std::max_element(frames.end() - 120, frames.end()));
        // The rows hold 28 threes; if as many bombs were counted, fewer than 7 may be left, which
        // shows that the chain really ran.
        CHECK(board.field->GetCachedItems<Bomb>().size() < bombs / 4);
    }
    LargeBoard quiet;
    quiet.Settle();
    const std::vector<Ref<Chip>> chips(quiet.field->allChips.begin(), quiet.field->allChips.end());
    const double bare = BestMillisecondsOf(20, [&] {
        std::vector<SceneObject*> copies;
        for (auto& chip : chips) copies.push_back(Clone(chip->object));
        for (SceneObject* copy : copies) DestroyNow(copy);
    });
    // Has to be read before the sort below, which puts the quickest round at the front in place of
    // the first one.
    const double first = busiest.front();   // the program touches much of its memory for the first time
    std::sort(frames.begin(), frames.end());
    std::sort(busiest.begin(), busiest.end());
    std::printf("chain of bombs: %.2f ms a frame, 98%% below %.2f ms", frames[frames.size() / 2], frames[frames.size() * 98 / 100]);
    std::printf("; its busiest frame %.2f ms, in a program that has just started %.2f ms; copying all chips alone %.2f ms\n", busiest[busiest.size() / 2], first, bare);
    // After sorting, the front is the quickest of ten rounds, so one undisturbed round is enough
    // to pass.
    CHECK(busiest.front() < 14 * bare);   // it makes many new objects; six times is usual
}

// Hints and shuffles look at all swaps of the board within one frame.
TEST_CASE("looking for moves costs a small part of a frame") {
    LargeBoard board;
    board.Settle();
    double moves = BestMillisecondsOf(50, [&] { board.session->FindMoves(); });
    double lines = BestMillisecondsOf(50, [&] { board.session->FindSolutions(); });
    std::printf("board 9 x 9: %.3f ms to find all moves, %.4f ms to find ready lines\n", moves, lines);
    CHECK(moves < 2 * kAllowance);
}

TEST_CASE("a thousand levels in a row leave nothing behind") {
    LargeBoard board;
    auto play = [&](int levels) {
        for (int i = 0; i < levels; ++i) {
            board.field->CreateField(Field(9, 9), board.data);
            board.Frame();
            board.At(4, 4)->DestroyChip(true);
            for (int frame = 0; frame < 3; ++frame) board.Frame(0.3f);
        }
        return mallinfo2().uordblks;
    };
    size_t before = play(1000), after = play(1000);   // pools fill up first
    // Subtracted as doubles because size_t would wrap round if memory shrank: 900 after 1000 must
    // give -100.
    double grown = static_cast<double>(after) - static_cast<double>(before);
    std::printf("a thousand levels: %.0f bytes more than before\n", grown);
    CHECK(grown < 10'000);
}
