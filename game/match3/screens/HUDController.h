#pragma once

#include "game/core/MonoSingleton.h"

// What stands around the board while a level is played. There is nothing yet.
class HUDController : public MonoSingleton<HUDController> {
 public:
    void HideHUD() {}
    void HideAllRuroz() {}
};
