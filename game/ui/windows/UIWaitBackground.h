#pragma once

#include "game/ui/windows/UIBaseWindow.h"

// Lies over everything while the player has to wait.
class UIWaitBackground : public UIBaseWindow {};
