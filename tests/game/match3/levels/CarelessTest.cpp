/*
 * Runs PlayEachLevel with a player that ignores the goals.
 */
#include "tests/game/match3/levels/player/EachLevel.h"

TEST_CASE("who looks at no goal can play every level to its end, too") { PlayEachLevel(TestPlayer::Way::Careless); }
