#pragma once

#include "game/economy/gifts/UIRewardPopup.h"
#include "game/ui/windows/UIConstants.h"

// A day of the story is over: the guests' tip lies under the pillow.
class UIDayCompletedRewardPopup : public UIRewardPopup {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_DAY_COMPLETE;

    std::string chapter;   // these two say which present it is, and are set before it opens
    int day = 0;

    std::string PackName() const;
    void OpenWindow() override;
    using UIRewardPopup::CloseWindow;
    void CloseWindow() override;
};
