/*
 * Runs PlayEachLevel with a player that follows the goals.
 */
#include "tests/game/match3/levels/player/EachLevel.h"

TEST_CASE("who looks at the goals can play every level to its end, and never loses the first ones") {
    PlayEachLevel(TestPlayer::Way::Aims);
}
