/*
 * Finds the shapes at a point or along a ray. Colliders join the world's list when they are
 * enabled and leave it when disabled; At and CastAll walk that list, pass over layers that do not
 * count and ask each remaining shape. The shapes answer in the local space of their object, and
 * the two flat ones share FlatHit for rays. The list keeps the order of enabling, which decides
 * between equals.
 */
#include "engine/physics/Collider.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(Collider) { type.Base<Component>(); }
DESCRIBE(BoxCollider) {
    type.Base<Collider>();
    type.Fields<&BoxCollider::center, &BoxCollider::size>();
}
DESCRIBE(CircleCollider) {
    type.Base<Collider>();
    type.Fields<&CircleCollider::center, &CircleCollider::radius>();
}
DESCRIBE(PolygonCollider) {
    type.Base<Collider>();
    type.Field<&PolygonCollider::corners>();
}

void Collider::WhenEnabled() { World::Current().Part<Colliders>().all.push_back(this); }
void Collider::WhenDisabled() { std::erase(World::Current().Part<Colliders>().all, this); }

// A flat shape is hit where the ray crosses its own plane.
static std::optional<float> FlatHit(const SceneObject& object, const Ray& ray, auto&& containsLocal) {
    Vec3 normal = object.Rotation() * Vec3{0, 0, 1};
    float slope = Dot(ray.direction, normal);
    // A ray that runs along the plane never crosses it, and the division below would blow up.
    if (std::abs(slope) < 1e-6f) return {};
    // A ray from z -10 along +z towards an unrotated object at z 0 gives 10 / 1 = 10. A negative
    // result lies behind the origin and is no hit.
    float distance = Dot(object.Position() - ray.origin, normal) / slope;
    if (distance < 0 || !containsLocal(object.ToLocal(ray.origin + ray.direction * distance))) return {};
    return distance;
}

bool BoxCollider::Contains(Vec2 point) const {
    // The point takes the object's own z, so depth does not matter to the test.
    Vec3 local = object->ToLocal({point.x, point.y, object->Position().z}) - center;
    return std::abs(local.x) <= size.x / 2 && std::abs(local.y) <= size.y / 2;
}

std::optional<float> BoxCollider::Distance(const Ray& ray) const {
    Matrix toLocal = object->ToWorld().Inverse();
    // The direction is not normalised again here: CastAll uses the distance with the world ray.
    Vec3 origin = toLocal.TransformPoint(ray.origin) - center, direction = toLocal.TransformDirection(ray.direction);
    // Starting at 0 makes a ray from inside hit at distance 0, while a box behind the origin ends
    // with leave below enter.
    float enter = 0, leave = 1e30f;
    const float from[] = {origin.x, origin.y, origin.z}, way[] = {direction.x, direction.y, direction.z}, half[] = {size.x / 2, size.y / 2, size.z / 2};
    // Each axis narrows the stretch of the ray that lies between two opposite faces. From -5 with
    // way 1 and half 1 it is 4 to 6; the box is hit if some stretch is left after all three.
    for (int axis = 0; axis < 3; ++axis) {
        // Parallel to these faces the ray is either outside them for good or not limited by them.
        if (std::abs(way[axis]) < 1e-9f) {
            if (std::abs(from[axis]) > half[axis]) return {};
            continue;
        }
        float a = (-half[axis] - from[axis]) / way[axis], b = (half[axis] - from[axis]) / way[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    if (enter > leave) return {};
    return enter;
}

bool CircleCollider::Contains(Vec2 point) const {
    return (Vec2(object->ToLocal({point.x, point.y, object->Position().z})) - center).SquaredLength() <= radius * radius;
}
std::optional<float> CircleCollider::Distance(const Ray& ray) const {
    return FlatHit(*object, ray, [this](Vec2 local) { return (local - center).SquaredLength() <= radius * radius; });
}

static bool Inside(const std::vector<Vec2>& corners, Vec2 p) {
    bool inside = false;
    // Starting j at the last corner closes the shape. Without corners the loop does not run and
    // nothing is inside.
    for (size_t i = 0, j = corners.size() - 1; i < corners.size(); j = i++) {
        Vec2 a = corners[i], b = corners[j];
        // Counts the edges to the right of the point; an odd number means inside. For the edge (0,
        // 0) to (4, 4) and the point (1, 2) the crossing is at x 2, so it counts. The first test
        // also keeps level edges away from the division.
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
    return inside;
}
bool PolygonCollider::Contains(Vec2 point) const {
    return Inside(corners, object->ToLocal({point.x, point.y, object->Position().z}));
}
std::optional<float> PolygonCollider::Distance(const Ray& ray) const {
    return FlatHit(*object, ray, [this](Vec2 local) { return Inside(corners, local); });
}

// The & 31 keeps the shift within the 32 bits of the mask, so layer 33 shares the bit of layer 1.
static bool Counts(const Collider* collider, uint32_t layers) { return layers >> (collider->object->layer & 31) & 1; }

Collider* Colliders::At(Vec2 point, uint32_t layers) const {
    // The <= below lets a later collider replace an earlier one at the same z, so the one enabled
    // last wins.
    Collider* best = nullptr;
    for (Collider* collider : all)
        if (Counts(collider, layers) && collider->Contains(point) &&
            (!best || collider->object->Position().z <= best->object->Position().z))
            best = collider;
    return best;
}

RayHit Colliders::Cast(const Ray& ray, float maxDistance, uint32_t layers) const {
    auto hits = CastAll(ray, maxDistance, layers);
    return hits.empty() ? RayHit{} : hits.front();
}

std::vector<RayHit> Colliders::CastAll(const Ray& ray, float maxDistance, uint32_t layers) const {
    std::vector<RayHit> hits;
    for (Collider* collider : all) {
        if (!Counts(collider, layers)) continue;
        auto distance = collider->Distance(ray);
        if (distance && *distance <= maxDistance) hits.push_back({collider, ray.origin + ray.direction * *distance, *distance});
    }
    // Stable, so that hits at equal distance stay in the order of enabling and Cast returns the
    // earliest of them.
    std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.distance < b.distance; });
    return hits;
}
