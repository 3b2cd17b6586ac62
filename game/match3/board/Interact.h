#pragma once

struct Interact {
    // A blast, or the player's tool: who takes that without harm answers false, and it is not used up.
    enum class Explosion { Fire, Physical };
};
