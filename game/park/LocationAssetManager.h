#pragma once

#include "engine/scene/World.h"

// Stands on the object that holds the art of the park's location.
class LocationAssetManager : public Component {
 public:
    static inline WorldValue<Ref<LocationAssetManager>> Instance;
    void WhenCreated() override { Instance = this; }
};
