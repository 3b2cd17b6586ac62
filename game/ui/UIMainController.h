#pragma once

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"

// The root of all windows.
class UIMainController : public MonoSingleton<UIMainController> {
 public:
    Ref<Asset> popupDatabase;   // the templates of the windows; none until their bundle is in
};
