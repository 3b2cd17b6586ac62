#pragma once

#include "game/economy/gifts/UIRewardPopup.h"

// A day of the story is over: the guests' tip lies under the pillow.
class UIDayCompletedRewardPopup : public UIRewardPopup {
 public:
    std::string chapter;   // these two say which present it is, and are set before it opens
    int day = 0;

    std::string PackName() const;
    void OpenWindow() override;
    using UIRewardPopup::CloseWindow;
    void CloseWindow() override;
};
