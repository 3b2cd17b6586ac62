#include "game/devtools/bots/WaypointCreator.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(WaypointCreator) {
    type.Base<Component>();
    type.Field<&WaypointCreator::waypointPrefab>();
}

DESCRIBE(WaypointButton) {
    type.Base<Component>();
    type.Operation("Press", &WaypointButton::Press);
}

void WaypointButton::Press() {
    World& world = World::Current();
    if (auto* creator = world.Find<WaypointCreator>()) return Destroy(creator->object);
    NewObject("Waypoints")->Add<WaypointCreator>();
    UIMainController::Instance()->AutoCloseAllWindow();   // the park lies below them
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
    Log::Info("Waypoint at {:.2f}, {:.2f}", hit.point.x, hit.point.y);
}
