#include "game/devtools/bots/WaypointCreator.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "game/content/bundles/ResourceManager.h"

DESCRIBE(WaypointCreator) {
    type.Base<Component>();
    type.Field("waypointPrefab", &WaypointCreator::waypointPrefab);
}

void WaypointCreator::WhenStarted() { waypointPrefab = ResourceManager::GetResource<SceneObject>("Prefabs/Waypoint"); }

void WaypointCreator::EachFrame() {
    World& world = World::Current();
    const Input& input = world.Part<Input>();
    const Camera* camera = input.WasPressed() ? Camera::Main() : nullptr;
    const RayHit hit = camera ? world.Part<Colliders>().Cast(camera->RayThrough(input.Position())) : RayHit{};
    if (!hit || !waypointPrefab) return;
    SceneObject* waypoint = Clone(waypointPrefab.Get(), object);
    waypoint->name = "Waypoint";
    waypoint->SetPosition(hit.point);
}
