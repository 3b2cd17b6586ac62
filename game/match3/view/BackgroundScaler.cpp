#include "game/match3/view/BackgroundScaler.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(BackgroundScaler) {
    type.Base<Component>();
    type.Fields<&BackgroundScaler::targetCamera, &BackgroundScaler::minSize, &BackgroundScaler::multiplier>();
}

void BackgroundScaler::EachFrameLate() {
    // On a phone that lies on its side the view is wider than high.
    float size = targetCamera->size * std::max(targetCamera->Aspect(), 1.f);
    float scale = std::max(minSize, size) * multiplier;
    object->SetLocalScale({scale, scale, scale});
}
