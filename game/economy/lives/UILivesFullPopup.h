#pragma once

#include "game/ui/windows/UIPopupWindow.h"

// Somebody wants to give hearts, but none is missing.
class UILivesFullPopup : public UIPopupWindow {};
