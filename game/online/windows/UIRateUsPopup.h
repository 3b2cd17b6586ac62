#pragma once

#include <string>

#include "game/ui/windows/UIPopupWindow.h"

// Leads to the game's page in the store.
class UIRateUsPopup : public UIPopupWindow {
 public:
    std::string storePage;                  // none as long as the game is in no store
    std::string screenSource, triggeredBy;  // for the report

    void RateUsAction();
};

// And to its page on Facebook.
class UIFollowUsPopup : public UIPopupWindow {
 public:
    std::string page;

    void FollowButtonAction();
};
