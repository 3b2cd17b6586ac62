#pragma once

#include <memory>

#include "engine/base/Event.h"
#include "engine/scene/World.h"
#include "game/match3/input/DeviceInputAdapter.h"

class Camera;
class IHandlerVisitor;

// Brings every touch to the piece that it means, and the mode of input with it: play, an armed hammer, a chosen rocket,
// or nothing while somebody holds a lock.
class ControlAssistant : public Component, public IDeviceInputAdapter, public IGameInput {
 public:
    static inline WorldValue<Ref<ControlAssistant>> main;
    Ref<Camera> controlCamera;   // none: the main one

    // Locks are counted. There is one from the beginning, until the level starts.
    static bool IsInputLocked();
    static void LockInput();
    static void UnlockInput();
    static void UnlockAllInput();

    void SetVisitor(IHandlerVisitor& visitor);   // one that lives as long as the world; not while there is a lock
    IHandlerVisitor& Visitor() const { return *_handleVisitor; }
    Vec3 GetWorldPointerPosition(Vec3 screenPosition) const;

    Event<Vec2> OnPointerDownEvent, OnPointerUpEvent, OnPointerMoveEvent;   // places in the world

    // --- pixels, from the device
    void OnPointerDown(Vec3 position) override;
    void OnPointerUp(Vec3 position) override;
    void OnPointerMove(Vec3 position) override;

    // --- gestures, to the piece
    void OnPointerDown(IInputHandler& handler) override;
    void OnPointerUp(IInputHandler& handler) override;
    void OnPointerClick(IInputHandler& handler) override;
    void OnPointerSwap(IInputHandler& handler, Side swapSide) override;
    void OnPointerMove(IInputHandler& handler, Vec3 position) override;

    void WhenCreated() override;
    void WhenStarted() override;
    void EachFrame() override;

 private:
    friend class InputLock;
    void SwitchTo(IHandlerVisitor& visitor);

    int _lockCount = 1, _lockRound = 0;   // a round ends when all is unlocked
    IHandlerVisitor* _handleVisitor = nullptr;
    std::unique_ptr<IDeviceImplementation> _inputDeviceImpl;
    std::unique_ptr<IDeviceInputAdapter> _deviceInputAdapter;
};

// A lock for as long as it lives: what a routine locks is unlocked however it ends, unless all was unlocked before.
class [[nodiscard]] InputLock {
 public:
    InputLock();
    ~InputLock();
    InputLock(const InputLock&) = delete;
    InputLock& operator=(const InputLock&) = delete;

 private:
    Ref<ControlAssistant> control;
    int round = 0;
};
