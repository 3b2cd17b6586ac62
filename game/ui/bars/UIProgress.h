#pragma once

#include "engine/scene/Component.h"

// Shows how far the player has come. Each kind draws it in its own way.
class UIProgress : public Component {
 public:
    // `needValue` of `maxValue`, coming from `oldValue`.
    virtual void SetData(int maxValue, int needValue, int oldValue, bool needAnimation, bool isFull) = 0;
};
