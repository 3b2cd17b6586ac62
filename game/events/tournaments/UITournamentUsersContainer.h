#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/ui/UIScrollView.h"
#include "game/core/CoroutineQueue.h"
#include "game/events/tournaments/UITournamentUser.h"

namespace Tournaments::UI {

// Marks the view in which the leader board is pulled along.
class UIScrollTournament : public Component {};

// The leader board. However many play, there are lines for those only that are seen and a few around them; a line that
// leaves at one end comes back at the other. Faces are fetched for these alone.
class UITournamentUsersContainer : public Component {
 public:
    // A face that was asked for: none until it arrives, and none when it did not.
    struct SpriteRequestResponse {
        std::unique_ptr<Sprite> m_sprite;
    };
    // How a network of friends gives the face of one of its people.
    static constexpr const char* IMG_URL = "https://graph.facebook.com/{}/picture?height=64&width=64";

    Ref<UIScrollView> scrollrect;
    Ref<UITournamentUser> templateUser;
    Ref<UITournamentUserSelf> selfPanel;
    float userHeight = 130;
    int usersPerScreen = 6;
    std::vector<RankSprites> rankSpritesByType;
    int currentType = 0;                                  // the tab that is open
    std::map<int, SpriteRequestResponse> avatars;         // by the player's number

    void SetData(const Network::TournamentLeaderBoardData& board);
    void Clear();
    void ScrollToSelf();                                  // where it stays in the middle, if there is more than fits
    void OnScrollValueChanged(float value);               // 1: the top
    void OnScrollChanged() { OnScrollValueChanged(scrollrect->VerticalPosition()); }
    void GetAvatar(UITournamentUser& row);
    int Count() const { return static_cast<int>(m_leaderBoardData.list.size()); }

    void WhenCreated() override;

 private:
    struct Line {
        Ref<UITournamentUser> row;
        int index = -1;                                   // on the board; -1: it is spare
    };
    void Show(Line& line, int index);
    void Dress(UITournamentUser& row, const Network::TournamentUserLeaderBoardData& user);
    Routine GetUserSprite(int id, std::string address);

    Network::TournamentLeaderBoardData m_leaderBoardData;
    std::vector<Line> m_userPanels;                       // the line of place i is number i modulo their count
    std::unique_ptr<CoroutineQueue> m_requestsQueue;
    int m_selfPos = -1;
};

}   // namespace Tournaments::UI
