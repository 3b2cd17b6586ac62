#include <cstdio>

#include "tests/game/match3/Level.h"

namespace {

CellSign Sign(const char* sign, auto&& fill) {
    CellSign cell;
    cell.sign = sign;
    fill(cell);
    return cell;
}

// | and _: a wall at the right, below. V: new fruit comes in here too, and can fall no further to the left.
const std::vector<CellSign> kWalls{Sign("|", [](CellSign& cell) { cell.borderRight = true; }),
                                   Sign("_", [](CellSign& cell) { cell.borderDown = true; }),
                                   Sign("V", [](CellSign& cell) { cell.birth = cell.borderLeft = true; })};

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
class Player {
 public:
    explicit Player(Level& level) : level(level), chance(level.world.random) {}
    int touches = 0;

    void Touch() {
        ++touches;
        if (chance.Below(5) == 0) return TouchAnything();
        auto moves = level.session->FindMoves();
        if (moves.empty()) return TouchAnything();
        const Move& move = moves[static_cast<size_t>(chance.Below(static_cast<int>(moves.size())))];
        level.Cell(move.fromX, move.fromY)->OnPointerSwap(Level::Mode(), move.fromY == move.toY ? Side::Right : Side::Top);
    }
    // What a player who looks for it could do now.
    bool CanPlay() const {
        if (!level.session->CanIFinish() || !level.session->FindSolutions().empty()) return false;
        auto moves = level.session->FindMoves();
        return std::any_of(moves.begin(), moves.end(), [](auto& move) { return move.solution.has_value(); }) ||
               level.field->HasCachedItems(typeid(Bomb)) || level.field->HasCachedItems(typeid(Rainbow));
    }

 private:
    void TouchAnything() {
        auto& slots = level.field->allSlots;
        Slot& slot = *slots[static_cast<size_t>(chance.Below(static_cast<int>(slots.size())))];
        if (chance.Below(3) == 0) slot.OnPointerSwap(Level::Mode(), Utils::straightSides[static_cast<size_t>(chance.Below(4))]);
        else slot.OnPointerClick(Level::Mode());
    }
    Level& level;
    Random& chance;
};

}   // namespace

// A board that waits for ever is the worst that can happen to a player.
TEST_CASE("whatever is played on whatever board, there is always something to play on with") {
    constexpr float kFrame = 1 / 30.f, kLongestWait = 20;
    const uint64_t kGames = std::getenv("GAMES") ? std::atoi(std::getenv("GAMES")) : 8;
    int touches = 0, shuffles = 0;
    double played = 0;
    for (const Shape& shape : kShapes) {
        for (uint64_t seed = 1; seed <= kGames; ++seed) {
            CAPTURE(shape.name);
            CAPTURE(seed);
            Level level(shape.rows, kWalls, shape.colours);
            level.world.random.Seed(seed);
            SessionAssistant::SetMovesCount(100'000);
            Player player(level);
            float waited = 0, next = 0;
            while (player.touches < 80 && level.Moves() > 0) {
                int before = level.session->changes;
                level.Frame(kFrame);
                waited = level.session->changes == before ? waited + kFrame : 0;
                if (!level.session->isPlaying) ++shuffles;
                if ((next -= kFrame) > 0) continue;
                if (player.CanPlay()) waited = 0;
                player.Touch();
                next = level.world.random.Between(0.05f, 1.2f);
                if (waited > kLongestWait) {
                    FAIL_CHECK("nobody can play on:\n", level.Rows(), "\nanimate ", int(level.session->animate), " matching ",
                               int(level.session->matching), " gravity ", int(level.session->gravity), " processing ",
                               int(level.session->processing));
                    break;
                }
            }
            level.Rest();
            CHECK(level.IsAtRest());
            touches += player.touches;
            played += level.world.clock.gameTime;
        }
    }
    std::printf("%d touches on %zu boards: %.0f seconds of the game, %.0f of them mixing fruit\n", touches, kGames * std::size(kShapes), played,
                static_cast<double>(shuffles) * kFrame);
}
