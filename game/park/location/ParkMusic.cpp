#include "game/park/location/ParkMusic.h"

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"

DESCRIBE(ParkMusic) {
    type.Base<Component>();
    type.Field<&ParkMusic::volume>();
}

void ParkMusic::WhenAnimated() {
    AudioManager* sounds = AudioManager::Known();
    if (sounds && sounds->gameMusic) sounds->gameMusic->volume = volume;
}
