#pragma once

#include "game/core/MonoSingleton.h"

// The root of all windows.
class UIMainController : public MonoSingleton<UIMainController> {};
