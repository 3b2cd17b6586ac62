#pragma once

#include "engine/graphics/Texture.h"
#include "engine/scene/Component.h"

struct Ray;

// Looks along its object's z axis, without perspective. What lies before or behind it is seen all the same.
class Camera : public Component {
 public:
    float size = 5;                  // half of the height that it sees, in world units
    uint32_t layers = ~0u;           // a bit for each layer of objects that it sees
    int order = 0;                   // later ones draw over earlier ones
    bool clears = true;              // what was drawn before it
    Color clearColor{0, 0, 0, 1};
    bool isMain = false;
    Ref<Texture> target;             // none: the screen

    // The first active one that is marked so; none when there is none.
    static Camera* Main();

    float Aspect() const;            // width by height of what it draws into
    Matrix View() const;             // from the world to -1..1
    Rect SeenArea() const;           // in the world

    // Pixels from the lower left corner; z is the distance from the camera.
    Vec3 ToScreen(Vec3 world) const;
    Vec3 ToWorld(Vec3 screen) const;
    Ray RayThrough(Vec2 screen) const;

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    Vec2 TargetSize() const;
    struct Axes {
        Vec3 right, up, forward, eye;
    };
    Axes FindAxes() const;
};
