/*
 * Maps between world, view and pixels without perspective, from the object's position and
 * rotation, the size and the shape of the target. FindAxes feeds View, SeenArea and ToWorld, while
 * ToScreen goes through View. Enabling enters the camera in the current world's Screen, disabling
 * takes it out, and Main searches that list.
 */
#include "engine/graphics/Camera.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Screen.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"

DESCRIBE(Camera) {
    type.Base<Component>();
    type.Fields<&Camera::size, &Camera::layers, &Camera::order, &Camera::clears, &Camera::clearColor, &Camera::isMain,
                &Camera::target>();
}

Camera* Camera::Main() {
    for (Camera* camera : World::Current().Part<Screen>().Cameras())
        if (camera->isMain) return camera;
    return nullptr;
}

void Camera::WhenEnabled() { World::Current().Part<Screen>().Join(this); }
void Camera::WhenDisabled() { World::Current().Part<Screen>().Leave(this); }

Vec2 Camera::TargetSize() const { return target ? target->Size() : World::Current().Part<Screen>().Size(); }

float Camera::Aspect() const {
    Vec2 pixels = TargetSize();
    return pixels.x / pixels.y;
}

Camera::Axes Camera::FindAxes() const {
    Quat turn = object->Rotation();
    return {turn * Vec3{1, 0, 0}, turn * Vec3{0, 1, 0}, turn * Vec3{0, 0, 1}, object->Position()};
}

Matrix Camera::View() const {
    Axes axes = FindAxes();
    Matrix view;
    auto setRow = [&](int row, Vec3 axis, float scale) {
        view.m[row] = axis.x * scale, view.m[4 + row] = axis.y * scale, view.m[8 + row] = axis.z * scale;
        // Moves the eye to 0. With size 5 and aspect 2, a point 5 above the eye gets y 1, and one
        // 10 to the right gets x 1.
        view.m[12 + row] = -Dot(axis, axes.eye) * scale;
    };
    setRow(0, axes.right, 1 / (size * Aspect()));
    setRow(1, axes.up, 1 / size);
    setRow(2, axes.forward, 1);
    return view;
}

Rect Camera::SeenArea() const {
    Axes axes = FindAxes();
    Vec3 right = axes.right * (size * Aspect()), up = axes.up * size;
    Around seen;
    // All four corners are needed, as a turned camera sees a slanted rectangle.
    for (Vec3 corner : {right + up, right - up, up - right, -up - right}) seen.Add(axes.eye + corner);
    return seen.Area();
}

Vec3 Camera::ToScreen(Vec3 world) const {
    Vec3 seen = View().TransformPoint(world);
    Vec2 pixels = TargetSize();
    return {(seen.x + 1) / 2 * pixels.x, (seen.y + 1) / 2 * pixels.y, seen.z};
}

Vec3 Camera::ToWorld(Vec3 screen) const {
    Axes axes = FindAxes();
    Vec2 pixels = TargetSize();
    // Undoes ToScreen: at 800 x 400 pixels and size 5, x 600 is 0.5 of a half width of 10, so 5 to
    // the right of the eye.
    float x = (2 * screen.x / pixels.x - 1) * size * Aspect(), y = (2 * screen.y / pixels.y - 1) * size;
    return axes.eye + axes.right * x + axes.up * y + axes.forward * screen.z;
}

Ray Camera::RayThrough(Vec2 screen) const { return {ToWorld(screen), FindAxes().forward}; }
