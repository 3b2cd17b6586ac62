#include "game/match3/view/LevelPlace.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(LevelPlace) {
    type.Base<Component>();
    type.Field("animal", &LevelPlace::animal);
    type.Field("animalSize", &LevelPlace::animalSize);
    type.Field("frameHue", &LevelPlace::frameHue);
    type.Field("frameColor", &LevelPlace::frameColor);
    type.Field("frameLight", &LevelPlace::frameLight);
    type.Field("leftOrnament", &LevelPlace::leftOrnament);
    type.Field("rightOrnament", &LevelPlace::rightOrnament);
}

DESCRIBE(SceneryPart) {
    type.Base<Component>();
    type.Field("side", &SceneryPart::side);
    type.Field("depth", &SceneryPart::depth);
    type.Field("skyHeight", &SceneryPart::skyHeight);
}
