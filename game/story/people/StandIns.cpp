#include "game/story/people/StandIns.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/story/people/ParkCast.h"

DESCRIBE(StandIns) {
    type.Base<Component>();
    type.Field<&StandIns::characterName>();
}

Routine StandIns::WaitForStory() {
    constexpr float kNowAndThen = 0.25f;
    while (!ParkCast::FindCharacter(characterName, false)) co_await Seconds(kNowAndThen);
    object->SetActive(false);
}
