#pragma once

#include "engine/base/Math.h"
#include "game/match3/board/Side.h"

class IHandlerVisitor;

// What can be touched on the board. The mode of input decides what the touch means.
class IInputHandler {
 public:
    virtual ~IInputHandler() = default;
    virtual void OnPointerDown(IHandlerVisitor& visitor) = 0;
    virtual void OnPointerUp(IHandlerVisitor& visitor) = 0;
    virtual void OnPointerClick(IHandlerVisitor& visitor) = 0;
    virtual void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) = 0;
    virtual void OnPointerMove(IHandlerVisitor& visitor, Vec3 position) = 0;
};
