#pragma once

#include "game/ui/windows/UIBaseWindow.h"

// A window that needs no more than to open and close.
class UISimpleWindow : public UIBaseWindow {};
