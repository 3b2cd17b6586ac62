#pragma once

#include "engine/base/Math.h"

// Where the pointer goes, from the glass down to the board. Places are pixels or world units, as the receiver says.
class IDeviceInputAdapter {
 public:
    virtual ~IDeviceInputAdapter() = default;
    virtual void OnPointerDown(Vec3 position) = 0;
    virtual void OnPointerUp(Vec3 position) = 0;
    virtual void OnPointerMove(Vec3 position) = 0;
};

// Reads the pointer of a kind of device, once a frame.
class IDeviceImplementation {
 public:
    virtual ~IDeviceImplementation() = default;
    virtual void Handle() = 0;
};

// The mouse. A finger on a desktop's screen does as well.
class DesktopInput : public IDeviceImplementation {
 public:
    explicit DesktopInput(IDeviceInputAdapter& adapter) : _adapter(adapter) {}
    void Handle() override;

 private:
    IDeviceInputAdapter& _adapter;
    Vec2 _prevPointPosition;
};

// The first finger; others don't count.
class TouchInput : public IDeviceImplementation {
 public:
    explicit TouchInput(IDeviceInputAdapter& adapter);
    void Handle() override;

 private:
    IDeviceInputAdapter& _adapter;
};
