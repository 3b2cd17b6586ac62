#pragma once

#include <functional>
#include <string>

#include "engine/scene/World.h"

class CollectLevelLogic;
class Slot;

// Plays the game's own levels without display, each as often as wanted. It makes the move that clears most, and prefers
// what the level wants; lines of four and more, which leave a bomb, are worth some more to it.
class TestPlayer {
 public:
    TestPlayer();
    ~TestPlayer();

    struct Result {
        bool won = false;
        int given = 0;         // moves that the level has
        int moves = 0;         // until it was won or lost
        float seconds = 0;     // of game time, with the show of the win
        std::string trouble;   // the board waits for ever, or the log tells of an error
    };
    Result Play(int level, int seed);

 private:
    struct Choice {
        int worth = 0;
        std::function<void()> make;
    };
    Choice FindBestMove() const;
    int WorthOf(const Slot* slot) const;

    World world;
    std::string heard;
    int listener = 0;
};
