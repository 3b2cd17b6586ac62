#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "game/match3/board/Side.h"
#include "game/match3/levels/LevelsBalance.h"
#include "tests/game/match3/levels/player/BoardSight.h"

// Plays the game's own levels without display, each as often as wanted, with touches as a person does.
class TestPlayer {
 public:
    enum class Way {
        Aims,       // makes the move that helps the goals most, and uses power-ups
        Careless,   // makes the longest line, looks at no goal, and lets power-ups lie while there is any line
    };
    // With these he does not stop when his moves or seconds are over, but finds out how many he needs.
    enum class Limits { Hold, Measured };

    TestPlayer();
    ~TestPlayer();

    std::vector<std::string> Levels();   // all of the main row, and variants, by the names of their files

    struct Result {
        bool won = false;
        int given = 0;         // moves that the level has, or seconds
        int needed = 0;        // until all was collected, or until he gave up
        int left = 0;          // when it was won
        float seconds = 0;     // of game time, with the show of the win
        std::string trouble;   // the board waits for ever, or the log tells of an error
    };
    // "st012", or "event/songfair/st003" on another track. "random 17" is no level of the game but the
    // seventeenth of those that chance draws.
    Result Play(const std::string& level, Way way, int seed, Limits limits = Limits::Hold);

 private:
    struct Touch {
        int worth = 0;
        int x = 0, y = 0;
        Side side = Side::Null;   // where it drags; none: a double tap
        bool operator==(const Touch& other) const { return x == other.x && y == other.y && side == other.side; }
    };
    class Attempt;
    const LevelBalance* FindRow(const std::string& level) const;
    Result Play(const FieldData& level, const LevelBalance& row, Way way, Limits limits);
    std::vector<Touch> FindLines(Way way);
    std::vector<Touch> FindPowerups() const;
    std::vector<Touch> FindUsesOf(const Slot& slot, const BoardSight& sight) const;
    BoardSight Look() const;
    Touch Choose(Way way, const std::vector<Touch>& refused);

    World world;
    Random chance;   // his own, so that both ways of playing meet the same boards
    LevelsBalance balance;
    BoardSight::Painted painted;
    std::string heard;
    int listener = 0;
};
