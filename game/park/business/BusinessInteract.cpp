#include "game/park/business/BusinessInteract.h"

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BusinessBuilding.h"

using namespace Business;

DESCRIBE(Business::BusinessInteract) {
    type.Base<CustomizeInteract>();
    type.Fields<&BusinessInteract::business, &BusinessInteract::sound>();
}

void BusinessInteract::OnClick(PointerEvent&) {
    if (AudioManager* audio = AudioManager::Instance(); audio && !sound.empty()) audio->PlaySceneSound(sound);
}

void BusinessInteract::OnPress(PointerEvent& pointer, float pressDuration) {
    auto* manager = BuildManager::Instance();
    if (business && manager && !manager->IsPlacing()) CustomizeInteract::OnPress(pointer, pressDuration);
}

void BusinessInteract::StartCustomize() {
    if (business && business->item) BuildManager::Instance()->StartMove(*business->item);
}
