#pragma once

// Helpers that the player owns and takes into a level. Their numbers are their places in the save's lists of counts.
enum class BoosterType {
    Lightning = 0,
    Hammer = 1,
    Bomb = 2,
    Dynamite = 3,
    Warhead = 4,
    TwoBombs = 5,
    DynamiteAndLightning = 6,
    OrangeLighting = 7,
};
constexpr int kBoosterTypes = 8;
