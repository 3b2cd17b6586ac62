#pragma once

#include <vector>

#include "game/events/tournaments/TournamentPart.h"
#include "game/events/tournaments/UITournamentUser.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

namespace Tournaments::UI {

// A tournament is over: the player's place, before he gets what it brings.
class UITournamentResultPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_TOURNAMENT_RESULT;

    static constexpr const char* TITLE_DAY = "Tournament.ResultDay";
    static constexpr const char* TITLE_WEEK = "Tournament.ResultWeek";
    static constexpr const char* TITLE_MONTH = "Tournament.ResultMonth";
    static constexpr const char* OVERVIEW = "Tournament.GetRewardOverview";

    Ref<UIText> titleText, overviewText, scoreText, rankText;
    Ref<UIImage> rankIcon, rewardIcon;
    std::vector<RankSprites> rankSpritesByType;   // the medals of the day, the week and the month
    std::vector<Ref<Sprite>> rewardSprites;       // by place
    Ref<Sprite> defaultRewardSprite;

    void SetData(TournamentType type, int scores, int rank);
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;                  // however it is closed, the reward follows

 private:
    static const char* TitleKey(TournamentType type);
    void SetRank(int rank, TournamentType type);
};

}   // namespace Tournaments::UI
