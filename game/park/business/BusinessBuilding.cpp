#include "game/park/business/BusinessBuilding.h"

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BuildZone.h"

using namespace Business;

DESCRIBE(Business::BusinessBuildingSkin) {
    type.Base<Component>();
    type.Fields<&BusinessBuildingSkin::sprites, &BusinessBuildingSkin::readyState>();
}
DESCRIBE(Business::BusinessAnimatedBuildingSkin) {
    type.Base<BusinessBuildingSkin>();
    type.Fields<&BusinessAnimatedBuildingSkin::clip, &BusinessAnimatedBuildingSkin::animator>();
}
DESCRIBE(Business::BusinessBuilding) {
    type.Base<Component>();
    type.Fields<&BusinessBuilding::buildingSkins, &BusinessBuilding::incomeBtnOffset, &BusinessBuilding::placeMark,
                &BusinessBuilding::house, &BusinessBuilding::landing>();
}

void BusinessBuildingSkin::ChangeState(BusinessBuilding::State state) {
    if (state != BusinessBuilding::State::Disable) SetColor({1, 1, 1, state == BusinessBuilding::State::Transperent ? 0.5f : 1.f});
}

void BusinessAnimatedBuildingSkin::ChangeState(BusinessBuilding::State state) {
    BusinessBuildingSkin::ChangeState(state);
    PlayAnimation();
}

void BusinessAnimatedBuildingSkin::PlayAnimation() {
    if (!clip) return;
    if (!animator) animator = object->Add<ClipPlayer>();
    animator->Play(clip);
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
    const Vec3 from = house ? house->Position() : Vec3();
    LeaveZone();
    buildZone = &zone;
    zone.SetDefault();
    zone.empty = false;
    object->SetParent(zone.object->Parent(), Keep::LocalPlace);   // among all that stands on that map
    object->SetPosition(zone.object->Position());
    if (item) item->buildZoneID = zone.id;
    if (state != State::Transperent || !house) return;
    house->SetPosition(from);   // it flies there
    Float();
}

void BusinessBuilding::Float() {
    constexpr float kLow = 0.25f, kHigh = 0.4f;
    motion.Kill();
    if (!house) return;
    motion = Tween::MoveLocal(house, {0, kLow, 0}, 0.3f).Ease(Easing::OutQuad);
    motion.Then(this, [this] { motion = Tween::MoveLocal(house, {0, kHigh, 0}, 0.7f).Ease(Easing::InOutSine).Loop(Tween::Endless, LoopKind::YoYo); });
}

void BusinessBuilding::Land() {
    motion.Kill();
    if (!house) return;
    motion = Tween::MoveLocal(house, {0, 0, 0}, 0.3f).Ease(Easing::InQuad);
    if (landing) landing->SetActive(false);
    motion.Then(this, [this] { ShowSparks(); });
}

void BusinessBuilding::Grow() {
    UpdateSkin();
    ShowSparks();
}
void BusinessBuilding::ShowSparks() {
    if (!landing) return;
    landing->SetActive(false);
    landing->SetActive(true);
    landing->Call("Play");
}

void BusinessBuilding::SetState(State value) {
    const State before = std::exchange(state, value);
    UpdateSkin();
    if (value == State::Transperent && before != value) Float();
    if (value == State::Visible && before == State::Transperent) Land();
}

void BusinessBuilding::UpdateSkin() {
    if (placeMark) placeMark->SetActive(state == State::Transperent);
    const int last = static_cast<int>(buildingSkins.size()) - 1;
    const int shown = !item || state == State::Disable ? -1 : std::clamp(item->level, 0, std::max(last, 0));
    for (int i = 0; i <= last; ++i) {
        auto& skin = buildingSkins[static_cast<size_t>(i)];
        if (!skin) continue;
        skin->object->SetActive(i == shown);
        if (i != shown) continue;
        skin->SetReady(item->Ready());
        skin->ChangeState(state);
    }
}
