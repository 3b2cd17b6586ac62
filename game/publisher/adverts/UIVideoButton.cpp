/*
 * Each time it is enabled, shows its look at full height if a reward video is loaded, and
 * otherwise hides it and folds its rectangle to nothing.
 */
#include "game/publisher/adverts/UIVideoButton.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "game/publisher/adverts/AdsController.h"

DESCRIBE(UIVideoButton) {
    type.Base<Component>();
    type.Field("look", &UIVideoButton::look);
}

void UIVideoButton::WhenEnabled() {
    const bool hasVideo = AdsController::IsRewardVideoLoaded();
    UIRect& rect = UIRect::Of(*object);
    // Kept from the first time only, as the rectangle may later be folded to 0.
    if (height == 0) height = rect.Height();
    rect.SetSize(Axis::Vertical, hasVideo ? height : 0);
    look->SetActive(hasVideo);
}
