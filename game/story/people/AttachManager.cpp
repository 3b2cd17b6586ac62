#include "game/story/people/AttachManager.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/story/people/BaseCharacter.h"

using CharacterSystem::Attach::AttachManager;
using CharacterSystem::Attach::AttachPoint;

DESCRIBE(CharacterSystem::Attach::AttachManager) {
    type.Base<Component>();
    type.Field<&AttachManager::points>();
}

DESCRIBE(CharacterSystem::Attach::AttachPoint) {
    type.Base<Component>();
    type.Fields<&AttachPoint::id, &AttachPoint::ease>();
}

// To his place there, unless he gets off on the way.
static Tween Bring(SceneObject* rider, Vec3 place, float seconds) {
    auto from = [rider] { return rider->LocalPosition(); };
    auto move = [rider, carrier = Ref(rider->Parent())](Vec3 to) {
        if (rider->Parent() == carrier) rider->SetLocalPosition(to);
    };
    return Tween::Value(rider, from, place, seconds, move);
}

void AttachManager::Attach(int index, SceneObject* target, Vec3 localPosition, float speed, const Easing& ease) {
    SceneObject* point = index >= 0 && index < static_cast<int>(points.size()) ? points[static_cast<size_t>(index)].Get() : nullptr;
    if (!point) return Log::Error("Not find Attach point index = {}", index);
    target->SetParent(point);
    std::erase_if(riders, [&](const Rider& rider) { return !rider.object || rider.object == target; });
    Rider& rider = riders.emplace_back(Rider{target, {}});
    if (speed > 0) rider.way = Bring(target, localPosition, speed).Ease(ease);
    else target->SetLocalPosition(localPosition);
}

void AttachManager::Detach(SceneObject* target, Vec3 worldPosition, float speed, const Easing& ease) {
    target->SetParent(nullptr);
    if (speed > 0) Tween::Move(target, worldPosition, speed).Ease(ease);
    else target->SetPosition(worldPosition);
}

void AttachManager::TurnRound(float seconds) {
    std::erase_if(riders, [this](const Rider& rider) { return !rider.object || std::find(points.begin(), points.end(), rider.object->Parent()) == points.end(); });
    for (Rider& rider : riders) {
        rider.way.Complete();
        const Vec3 place = rider.object->LocalPosition();
        rider.way = Bring(rider.object, {-place.x, place.y, place.z}, seconds);
        if (auto* character = rider.object->Get<BaseCharacter>()) character->TurnRound();
    }
}

void AttachPoint::Attach(SceneObject* target) {
    m_Target = target;
    target->SetParent(object);
    Bring(target, {}, 1).Ease(ease);
}
void AttachPoint::Detach(SceneObject* target, Vec3 position) {
    if (target != m_Target) return;
    target->SetParent(nullptr);
    Tween::Move(target, position, 1).Ease(ease);
}
