#pragma once

// The levels without an end. Its event is there as soon as the player has won the last level of the row; from then on every
// "play" leads here.
namespace EndlessRoad {

bool IsThere();
bool Enter();    // false: it is not there
void PlayOn();   // from the park: here, or to the next level of the row

}   // namespace EndlessRoad
