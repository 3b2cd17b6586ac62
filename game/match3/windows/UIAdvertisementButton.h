#pragma once

#include <string>

#include "engine/ui/UIButton.h"
#include "game/economy/adverts/AdvertisementData.h"

// Asks for a film after a lost level. Whichever film brought its gift, the level is played again. It belongs only where
// that makes sense, and stays out of sight until its window shows it. Spare: no window has it yet.
class UIAdvertisementButton : public Component {
 public:
    PlayType playType = PlayType::OnTryAgainLevel;
    Ref<UIButton> button;

    void OnShowButtonClick();
    void OnShowButtonClickAt(std::string placement);
    void OnCompleteVideo(PlayType type);
    void ActivateButton();   // puts it out of sight

    void WhenEnabled() override;
    void WhenDisabled() override;
};
