#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

struct Ray {
    Vec3 origin, direction;   // the direction is normalised
};

// A shape that touches and rays find. It counts while it is enabled, from the very next question on.
class Collider : public Component {
 public:
    virtual bool Contains(Vec2 worldPoint) const = 0;                 // seen from the front, whatever the depth
    virtual std::optional<float> Distance(const Ray& ray) const = 0;  // to the first hit

    void WhenEnabled() override;
    void WhenDisabled() override;
};

class BoxCollider : public Collider {
 public:
    Vec3 center, size{1, 1, 1};
    bool Contains(Vec2 worldPoint) const override;
    std::optional<float> Distance(const Ray& ray) const override;
};

class CircleCollider : public Collider {
 public:
    Vec2 center;
    float radius = 0.5f;
    bool Contains(Vec2 worldPoint) const override;
    std::optional<float> Distance(const Ray& ray) const override;
};

// Corners in order around the shape.
class PolygonCollider : public Collider {
 public:
    std::vector<Vec2> corners;
    bool Contains(Vec2 worldPoint) const override;
    std::optional<float> Distance(const Ray& ray) const override;
};

constexpr uint32_t kEveryLayer = ~0u;

struct RayHit {
    Collider* collider = nullptr;
    Vec3 point;
    float distance = 0;
    explicit operator bool() const { return collider; }
};

// All shapes of a world: World::Current().Part<Colliders>(). A mask has the bit of each layer that counts.
class Colliders {
 public:
    // Of several at one point the nearest to the viewer (the smallest z), then the newest.
    Collider* At(Vec2 worldPoint, uint32_t layers = kEveryLayer) const;
    RayHit Cast(const Ray& ray, float maxDistance = 1e9f, uint32_t layers = kEveryLayer) const;
    std::vector<RayHit> CastAll(const Ray& ray, float maxDistance = 1e9f, uint32_t layers = kEveryLayer) const;   // nearest first

 private:
    friend class Collider;
    std::vector<Collider*> all;
};
