#pragma once

#include <vector>

#include "engine/graphics/Sprite.h"
#include "engine/scene/Component.h"

// Pictures of the screen that comes next. They are made ready while this one is shown; of those that share a texture one
// is enough.
class PicturesAhead : public Component {
 public:
    std::vector<Ref<Sprite>> sprites;

    void WhenEnabled() override;
};
