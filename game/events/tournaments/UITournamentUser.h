#pragma once

#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/online/server/TournamentRequests.h"
#include "game/ui/lists/UIObject.h"

namespace Tournaments::UI {

// The medals of the first three; the day's, the week's and the month's may differ.
struct RankSprites {
    std::vector<Ref<Sprite>> sprites;
};

// A line of the leader board: place, face, name, points, and what the place brings.
class UITournamentUser : public UIObject<Network::TournamentUserLeaderBoardData> {
 public:
    enum class Rank { Default = 0, First = 1, Second = 2, Third = 3 };

    Ref<UIImage> backImage, rankIcon, avatar, rewardIcon;
    Ref<UIText> rankText, userName, scoreText;
    Ref<Sprite> defaultAvatar;               // the player's
    std::vector<Ref<Sprite>> faces;          // of the park's guests, for all others
    std::vector<Ref<Sprite>> backSprites;    // for the first three, and one for all others
    std::vector<Ref<Sprite>> rankSprites;    // the same three
    std::vector<Ref<Sprite>> rewardSprites;  // by place; further down there is nothing to win
    bool needAvatar = true;                  // it has not been asked for yet

    void OnOriginSet() override;
    void OnRewardClick();                    // the window tells what is in it

 protected:
    void SetRank(int rank);

 private:
    Sprite* KnownFace() const;

    Rank m_rankState = Rank::Default;
    bool isStyled = false;
};

// The player's own line. It lies over its place in the list, and stays at the edge when that place is out of sight.
class UITournamentUserSelf : public UITournamentUser {
 public:
    Ref<UIRect> viewport, target;

    void UpdatePos();
};

}   // namespace Tournaments::UI
