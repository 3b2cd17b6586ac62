#pragma once

#include <optional>

#include "engine/scene/SceneObject.h"
#include "game/match3/board/IInputHandler.h"
#include "game/match3/input/DeviceInput.h"

// What a gesture on the board is.
class IGameInput {
 public:
    virtual ~IGameInput() = default;
    virtual void OnPointerDown(IInputHandler& handler) = 0;
    virtual void OnPointerUp(IInputHandler& handler) = 0;
    virtual void OnPointerClick(IInputHandler& handler) = 0;
    virtual void OnPointerSwap(IInputHandler& handler, Side swapSide) = 0;
    virtual void OnPointerMove(IInputHandler& handler, Vec3 position) = 0;
};

// Makes gestures of places in the world: a tap, or one swap for each press, as soon as the finger has gone far enough.
class DeviceInputAdapter : public IDeviceInputAdapter {
 public:
    static constexpr float kSwapDistance = 0.5f;   // world units, from where it was pressed

    explicit DeviceInputAdapter(IGameInput& context) : _adapteeContext(context) {}
    static SceneObject* GetHandler(Vec2 position);   // the object under a point that can be touched; none there

    void OnPointerDown(Vec3 position) override;
    void OnPointerUp(Vec3 position) override;
    void OnPointerMove(Vec3 position) override;

 private:
    struct InputHandlerData {
        bool swapped = false;
        Ref<SceneObject> handler;
        Vec3 downPressPosition;
    };
    IGameInput& _adapteeContext;
    std::optional<InputHandlerData> _pressedHandlerData;
};
