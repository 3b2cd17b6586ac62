#pragma once

#include <vector>

#include "engine/scene/Component.h"

class Sprite;

// Gives a thing one of several looks, once.
class RandomSprite : public Component {
 public:
    std::vector<Ref<Sprite>> sprites;

    void WhenStarted() override;
};
