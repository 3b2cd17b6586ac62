#include "game/park/CameraController.h"

#include "engine/base/Describe.h"

DESCRIBE(CameraController) { type.Base<Component>(); }
