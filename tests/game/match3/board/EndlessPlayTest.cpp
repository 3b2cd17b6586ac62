/*
 * Plays many games on boards of different shapes and fails when one stands still for too long.
 * Hand chooses touches from the moves the session finds, or at random, and sends them to the cells
 * as a player's click or swap would. The test runs frame by frame, touches at random intervals,
 * and compares Progress before and after each frame to see whether anything came of it. A game
 * ends after enough touches, when moves run out or when the wait is too long, and the board must
 * then come to rest.
 */
#include <cstdio>

#include "tests/game/match3/Level.h"

namespace {

// V: new fruit comes in here too, and can fall no further to the left.
std::vector<CellSign> WithWall() {
    CellSign cell;
    cell.sign = "V";
    cell.birth = cell.borderLeft = true;
    return {cell};
}

struct Shape {
    const char* name;
    int colours;
    const char* rows;
};
const Shape kShapes[] = {
    {"plain", 5, "vvvvvvv\n.......\n.......\n.......\n.......\n.......\n......."},
    {"a ring", 5, " vvvvvvv \n.........\n..     ..\n..     ..\n..     ..\n.........\n ....... "},
    {"several birth places", 6, "vv  vvv\n..  ...\n..vv...\n.......\n...  ..\nv..  .v\n.......\n ..... "},
    {"walls", 5, "vvvvvvvv\n.|...|..\n.._..|..\n...|..__\n__......\n...|.V..\n..|....."},
    {"narrow", 4, "vvv\n...\n. .\n...\n...\n. .\n...\n..."},
    {"few colours", 3, "vvvvvv\n......\n......\n......\n......"},
    {"islands", 5, "vvv  vvv\n...  ...\n...  ...\n        \nvvvvvvvv\n........\n.. .. .."},
    {"power-ups", 6, "vvvvvvv\n.0...^.\n...*...\n.1...2.\n..^....\n...3.*.\n......."},
};

// Touches the board as people do: mostly what makes a line, sometimes anything, also while fruit is still falling.
// Where it sees nothing to do it waits.
class Hand {
 public:
    // Shares the level's own random numbers, so one seed fixes both the fruit and the touches, and
    // a failed game can be played again.
    explicit Hand(Level& level) : level(level), chance(level.world.random) {}
    int touches = 0;

    void Touch() {
        auto moves = level.session->FindMoves();
        std::erase_if(moves, [](const Move& move) { return !move.solution; });
        // Power-ups are for a board at rest without a line to make. This way is not counted in
        // touches, and if no power-up is found nothing happens.
        if (moves.empty() && level.session->CanIFinish()) return UsePowerup();
        ++touches;
        if (moves.empty() || chance.Below(5) == 0) return TouchAnything();
        const Move& move = moves[static_cast<size_t>(chance.Below(static_cast<int>(moves.size())))];
        // The direction follows from the rows alone: a move within one row goes right, another
        // goes up, so the partner has to be the right or upper neighbour of the start.
        level.Cell(move.fromX, move.fromY)
            ->OnPointerSwap(Level::Mode(), move.fromY == move.toY ? Side::Right : Side::Top);
    }

 private:
    void TouchAnything() {
        auto& slots = level.field->allSlots;
        Slot& slot = *slots[static_cast<size_t>(chance.Below(static_cast<int>(slots.size())))];
        Side side = Utils::straightSides[static_cast<size_t>(chance.Below(4))];
        if (chance.Below(3) == 0)
            slot.OnPointerSwap(Level::Mode(), side);
        else
            slot.OnPointerClick(Level::Mode());
    }
    void UsePowerup() {
        // Takes the first bomb, if there is one, and returns before the loop would go on in a list
        // that the taps may have changed.
        for (Bomb* bomb : level.field->GetCachedItems<Bomb>()) {
            Slot& slot = *bomb->parentSlot->slot;
            for (int tap = 0; tap < 2; ++tap) slot.OnPointerClick(Level::Mode());
            return;
        }
        for (Rainbow* rainbow : level.field->GetCachedItems<Rainbow>()) {
            Slot& slot = *rainbow->chip->parentSlot->slot;
            return slot.OnPointerSwap(Level::Mode(), Utils::straightSides[static_cast<size_t>(chance.Below(4))]);
        }
    }
    Level& level;
    Random& chance;
};

// Another number after every move that counts and every fruit that comes in, but not after swaps that go back.
uint64_t Progress(const Level& level) {
    auto& chips = level.field->allChips;
    // With 99,997 moves left and a last serial of 50 this is 900,003 + 50. The test for an empty
    // list is needed because back() has no meaning there.
    return static_cast<uint64_t>(1'000'000 - level.Moves()) + (chips.empty() ? 0 : chips.back()->Serial());
}

}   // namespace

// A board that waits for ever is the worst that can happen to a player. GAMES=400 plays longer.
TEST_CASE("whatever is played on whatever board, there is always something to play on with") {
    constexpr float kFrame = 1 / 30.f, kLongestWait = 20;
    // Eight games on each of the eight shapes make 64 boards unless GAMES says otherwise.
    const uint64_t kGames = std::getenv("GAMES") ? std::atoi(std::getenv("GAMES")) : 8;
    int touches = 0;
    double played = 0, mixing = 0;
    for (const Shape& shape : kShapes) {
        for (uint64_t seed = 1; seed <= kGames; ++seed) {
            CAPTURE(shape.name);
            CAPTURE(seed);
            Level level(shape.rows, WithWall(), shape.colours);
            level.world.random.Seed(seed);
            SessionAssistant::SetMovesCount(100'000);
            Hand hand(level);
            float waited = 0, next = 0;
            while (hand.touches < 80 && level.Moves() > 0) {
                uint64_t before = Progress(level);
                level.Frame(kFrame);
                // 20 seconds are about 600 frames in a row without a counted move or new fruit; a
                // change of Progress starts the wait again.
                waited = Progress(level) == before ? waited + kFrame : 0;
                mixing += level.session->isPlaying ? 0 : kFrame;
                if (waited > kLongestWait) {
                    // FAIL_CHECK notes the failure without ending the test, so the other boards
                    // are still played.
                    FAIL_CHECK("nobody can play on:\n", level.Rows());
                    break;
                }
                if ((next -= kFrame) > 0) continue;
                hand.Touch();
                next = level.world.random.Between(0.05f, 1.2f);
            }
            level.Rest();
            CHECK(level.IsAtRest());
            touches += hand.touches;
            played += level.world.clock.gameTime;
        }
    }
    std::printf("%d touches on %zu boards: %.0f seconds of the game, %.0f of them mixing fruit\n", touches,
                kGames * std::size(kShapes), played, mixing);
}
