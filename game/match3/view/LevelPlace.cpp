/*
 * Makes the fields of a place and of its scenery parts known to the engine's type description;
 * LevelScenery is what reads and applies them.
 */
#include "game/match3/view/LevelPlace.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(LevelPlace) {
    type.Base<Component>();
    type.Fields<&LevelPlace::animal, &LevelPlace::animalSize, &LevelPlace::frameHue, &LevelPlace::frameColor,
                &LevelPlace::frameLight, &LevelPlace::leftOrnament, &LevelPlace::rightOrnament>();
}

DESCRIBE(SceneryPart) {
    type.Base<Component>();
    type.Fields<&SceneryPart::side, &SceneryPart::depth, &SceneryPart::skyHeight>();
}
