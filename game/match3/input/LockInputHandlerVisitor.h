#pragma once

#include "engine/scene/World.h"
#include "game/match3/input/IHandlerVisitor.h"

// Somebody holds a lock: touches mean nothing.
class LockInputHandlerVisitor : public IHandlerVisitor {
 public:
    static LockInputHandlerVisitor& GetInstance() { return World::Current().Part<LockInputHandlerVisitor>(); }
};
