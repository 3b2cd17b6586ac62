/*
 * Remembers the object that was pressed until the pointer goes up, and makes gestures of what
 * happens between. Movement goes to that object wherever the pointer is, while the release goes to
 * whatever lies under it then.
 */
#include "game/match3/input/DeviceInputAdapter.h"

#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/scene/World.h"

SceneObject* DeviceInputAdapter::GetHandler(Vec2 position) {
    Collider* hit = World::Current().Part<Colliders>().At(position);
    return hit && hit->Get<IInputHandler>() ? hit->object : nullptr;
}

void DeviceInputAdapter::OnPointerDown(Vec3 position) {
    SceneObject* object = GetHandler(position);
    if (!object) return;
    _pressedHandlerData = {.handler = object, .downPressPosition = position};
    _adapteeContext.OnPointerDown(*object->Get<IInputHandler>());
}

void DeviceInputAdapter::OnPointerMove(Vec3 position) {
    if (!_pressedHandlerData || !_pressedHandlerData->handler) return;
    IInputHandler& handler = *_pressedHandlerData->handler->Get<IInputHandler>();
    _adapteeContext.OnPointerMove(handler, position);
    const Vec2 way = position - _pressedHandlerData->downPressPosition;
    if (_pressedHandlerData->swapped || way.Length() <= kSwapDistance) return;
    _pressedHandlerData->swapped = true;
    // The longer axis wins, and a tie counts as sideways: a way of (0.3, -0.6) is about 0.67 long,
    // more than 0.5, and gives Bottom.
    const Side side = std::abs(way.x) < std::abs(way.y) ? (way.y > 0 ? Side::Top : Side::Bottom)
                                                        : (way.x > 0 ? Side::Right : Side::Left);
    _adapteeContext.OnPointerSwap(handler, side);
}

void DeviceInputAdapter::OnPointerUp(Vec3 position) {
    auto pressed = std::exchange(_pressedHandlerData, {});
    SceneObject* object = GetHandler(position);
    if (!object) return;
    IInputHandler& handler = *object->Get<IInputHandler>();
    _adapteeContext.OnPointerUp(handler);
    // A click needs press and release on the same object and no swap between them.
    if (pressed && !pressed->swapped && pressed->handler == object) _adapteeContext.OnPointerClick(handler);
}
