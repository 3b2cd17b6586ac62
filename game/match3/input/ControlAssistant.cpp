/*
 * Leads each pointer event through this object twice. The device reader calls in with pixels,
 * which become a place in the world; listeners hear of it and the adapter makes a gesture of it.
 * The gesture comes back here with the touched piece, which is handed the current visitor and
 * calls the operation of its own kind. The lock count decides whether another mode may take over.
 */
#include "game/match3/input/ControlAssistant.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Device.h"
#include "engine/ui/UICanvases.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/DefaultHandlerVisitor.h"
#include "game/match3/input/LockInputHandlerVisitor.h"

DESCRIBE(ControlAssistant) {
    type.Base<Component>();
    type.Field<&ControlAssistant::controlCamera>();
}

// The visitor is set directly, because SwitchTo would first call OnDeactivate on an old one, and
// there is none yet.
void ControlAssistant::WhenCreated() {
    main = this;
    _handleVisitor = &DefaultHandlerVisitor::GetInstance();
    _deviceInputAdapter = std::make_unique<DeviceInputAdapter>(*this);
    const bool isPhone = World::Current().Part<Device>().platform != Device::Platform::Desktop;
    if (isPhone)
        _inputDeviceImpl = std::make_unique<TouchInput>(*this);
    else
        _inputDeviceImpl = std::make_unique<DesktopInput>(*this);
}
void ControlAssistant::WhenStarted() {
    if (!controlCamera) controlCamera = Camera::Main();
}
void ControlAssistant::EachFrame() { _inputDeviceImpl->Handle(); }

// --- locks and modes

bool ControlAssistant::IsInputLocked() { return main && main->_lockCount > 0; }

void ControlAssistant::LockInput() {
    ControlAssistant* control = main.Get();
    if (!control) return;
    // Only the step from 0 to 1 changes the mode; a second lock makes the count 2 and leaves
    // visitor and buttons alone.
    if (control->_lockCount++ > 0) return;
    control->SwitchTo(LockInputHandlerVisitor::GetInstance());
    HUDController::DisableButtons();
}

void ControlAssistant::UnlockInput() {
    ControlAssistant* control = main.Get();
    if (!control) return;
    // Held at 0: from -1 the next lock would only bring the count to 0, and IsInputLocked would
    // deny it.
    control->_lockCount = std::max(control->_lockCount - 1, 0);
    if (control->_lockCount > 0) return;
    control->SwitchTo(DefaultHandlerVisitor::GetInstance());
    HUDController::EnableButtons();
}

void ControlAssistant::UnlockAllInput() {
    if (!main) return;
    main->_lockCount = 1;
    // An InputLock from round 0 finds round 1 when it ends and leaves the count alone; otherwise
    // it would release a lock that somebody took since.
    ++main->_lockRound;
    UnlockInput();
}

InputLock::InputLock() : control(ControlAssistant::main.Get()), round(control ? control->_lockRound : 0) { ControlAssistant::LockInput(); }
InputLock::~InputLock() {
    if (control && control->_lockRound == round) ControlAssistant::UnlockInput();
}

void ControlAssistant::SetVisitor(IHandlerVisitor& visitor) {
    if (!IsInputLocked()) SwitchTo(visitor);   // the last unlocking brings back play anyway
}
void ControlAssistant::SwitchTo(IHandlerVisitor& visitor) {
    // The old mode cleans up while it is still the current one: it drops its selection or lays
    // down its booster.
    _handleVisitor->OnDeactivate();
    _handleVisitor = &visitor;
    _handleVisitor->OnActivate();
}

// --- pixels, from the device

Vec3 ControlAssistant::GetWorldPointerPosition(Vec3 screenPosition) const {
    return controlCamera->RayThrough(screenPosition).origin;
}

void ControlAssistant::OnPointerDown(Vec3 position) {
    if (World::Current().Part<UICanvases>().IsOverUI(position)) return;   // what lies under a window is not meant
    const Vec3 world = GetWorldPointerPosition(position);
    OnPointerDownEvent.Raise(world);
    _deviceInputAdapter->OnPointerDown(world);
}
// Not checked against windows, unlike the press: a drag that began on the board must be able to
// end over one.
void ControlAssistant::OnPointerUp(Vec3 position) {
    const Vec3 world = GetWorldPointerPosition(position);
    OnPointerUpEvent.Raise(world);
    _deviceInputAdapter->OnPointerUp(world);
}
void ControlAssistant::OnPointerMove(Vec3 position) {
    const Vec3 world = GetWorldPointerPosition(position);
    OnPointerMoveEvent.Raise(world);
    _deviceInputAdapter->OnPointerMove(world);
}

// --- gestures, to the piece

void ControlAssistant::OnPointerDown(IInputHandler& handler) { handler.OnPointerDown(*_handleVisitor); }
void ControlAssistant::OnPointerUp(IInputHandler& handler) { handler.OnPointerUp(*_handleVisitor); }
void ControlAssistant::OnPointerClick(IInputHandler& handler) { handler.OnPointerClick(*_handleVisitor); }
void ControlAssistant::OnPointerSwap(IInputHandler& handler, Side swapSide) {
    handler.OnPointerSwap(*_handleVisitor, swapSide);
}
void ControlAssistant::OnPointerMove(IInputHandler& handler, Vec3 position) {
    handler.OnPointerMove(*_handleVisitor, position);
}
