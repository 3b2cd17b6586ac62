#include "game/core/RandomMaterial.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(RandomMaterial) {
    type.Base<Component>();
    type.Fields<&RandomMaterial::autoStart, &RandomMaterial::renderer, &RandomMaterial::objects>();
    type.Operation("SetRandom", &RandomMaterial::SetRandom);
}

void RandomMaterial::WhenEnabled() {
    if (autoStart) SetRandom();
}
void RandomMaterial::SetRandom() {
    if (renderer && !objects.empty())
        renderer->material = objects[static_cast<size_t>(World::Current().random.Below(static_cast<int>(objects.size())))];
}
