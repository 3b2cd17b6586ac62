#include "game/economy/adverts/UIVideoButton.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIRect.h"
#include "game/player/Player.h"
#include "game/publisher/adverts/AdsController.h"

DESCRIBE(UIVideoButton) {
    type.Base<Component>();
    type.Fields<&UIVideoButton::look, &UIVideoButton::fromLevel>();
}

// Another button of the same window may have shown the only film there was.
void UIVideoButton::WhenEnabled() {
    if (AdsController* ads = AdsController::Instance.Get()) ads->OnRewardVideoAdClosed.Add(this, &UIVideoButton::ShowWhenReady);
    ShowWhenReady();
}
void UIVideoButton::WhenDisabled() {
    if (AdsController* ads = AdsController::Instance.Get()) ads->OnRewardVideoAdClosed.Remove(this, &UIVideoButton::ShowWhenReady);
}

void UIVideoButton::ShowWhenReady() {
    const Player* player = Player::Instance();
    const bool hasVideo = AdsController::IsRewardVideoLoaded() && (!player || player->GetMatch3Level() >= fromLevel);
    UIRect& rect = UIRect::Of(*object);
    if (height == 0) height = rect.Height();
    rect.SetSize(Axis::Vertical, hasVideo ? height : 0);
    look->SetActive(hasVideo);
}
