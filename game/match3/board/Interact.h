#pragma once

struct Interact {
    enum class Explosion { Fire, Physical };
};
