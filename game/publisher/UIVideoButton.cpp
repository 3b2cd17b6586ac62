#include "game/publisher/UIVideoButton.h"

#include "engine/base/Describe.h"
#include "game/publisher/AdsController.h"

DESCRIBE(UIVideoButton) {
    type.Base<Component>();
    type.Field("look", &UIVideoButton::look);
}

void UIVideoButton::WhenEnabled() { look->SetActive(AdsController::IsRewardVideoLoaded()); }
