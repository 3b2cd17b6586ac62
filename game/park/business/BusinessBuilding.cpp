#include "game/park/business/BusinessBuilding.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BuildZone.h"

using namespace Business;

DESCRIBE(Business::BusinessBuildingSkin) {
    type.Base<Component>();
    type.Field("sprites", &BusinessBuildingSkin::sprites);
    type.Field("readyState", &BusinessBuildingSkin::readyState);
}
DESCRIBE(Business::BusinessBuilding) {
    type.Base<Component>();
    type.Field("buildingSkins", &BusinessBuilding::buildingSkins);
    type.Field("incomeBtnOffset", &BusinessBuilding::incomeBtnOffset);
}

void BusinessBuildingSkin::SetColor(Color color) {
    for (auto& sprite : sprites)
        if (sprite) sprite->color = color;
}

void BusinessBuildingSkin::SetReady(bool ready) {
    if (readyState) readyState->SetActive(ready);
}

void BusinessBuilding::LeaveZone() {
    if (!buildZone) return;
    buildZone->empty = true;
    if (BuildManager::HasInstance() && BuildManager::Instance()->buildMode) buildZone->SetGreen();
    buildZone = nullptr;
}

void BusinessBuilding::SetBuildZone(BuildZone& zone) {
    LeaveZone();
    buildZone = &zone;
    zone.SetDefault();
    zone.empty = false;
    object->SetPosition(zone.object->Position());
    if (item) item->buildZoneID = zone.id;
}

void BusinessBuilding::SetState(State value) {
    state = value;
    UpdateSkin();
}

void BusinessBuilding::UpdateSkin() {
    const int last = static_cast<int>(buildingSkins.size()) - 1;
    const int shown = !item || state == State::Disable ? -1 : std::clamp(item->level, 0, std::max(last, 0));
    for (int i = 0; i <= last; ++i) {
        auto& skin = buildingSkins[static_cast<size_t>(i)];
        if (!skin) continue;
        skin->object->SetActive(i == shown);
        if (i != shown) continue;
        skin->SetReady(item->Ready());
        skin->SetColor({1, 1, 1, state == State::Transperent ? 0.5f : 1.f});
    }
}
