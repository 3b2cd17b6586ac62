#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/ui/UIImage.h"
#include "game/events/tournaments/TournamentEventItem.h"
#include "game/events/tournaments/UITournamentUsersContainer.h"
#include "game/events/windows/UISpecialEventPopup.h"

// Where the player stands among the others today, this week and this month, and what each place brings.
class UITournamentPopup : public UISpecialEventPopup {
 public:
    struct Tab {
        TournamentEventItem::TournamentType tournamentType = TournamentEventItem::TournamentType::day;
        Ref<SceneObject> disabled, enabled;   // what shows when it is closed, and open
        Ref<Sprite> maskSprite;

        void SetActive(bool isOpen, UITournamentPopup& popup) const;
    };
    Ref<UIImage> mask;                        // takes the open tab's picture
    std::vector<Tab> tabs;
    Ref<Tournaments::UI::UITournamentUsersContainer> usersContainer;
    Ref<SceneObject> waiting, somethingWentWrong;
    bool useTestData = false;                 // for testers: boards of people who do not exist

    void OnInit(SpecialEventItem& item) override;
    void InitElements() override;
    void UpdateElements() override;
    void StartTimer() override;
    int GetSecondsLeft() const override;
    void OnStartLevel() override;

    void OpenTab(int index);
    void ShowInfo();
    void ShowRewardTooltip(const Tournaments::UI::UITournamentUser& row);
    void UseTestDataTrigger() { useTestData = !useTestData; }

 private:
    // What is known of a tab's tournament. A board counts until the window opens again.
    struct Tournament {
        Ref<TournamentPart> part;
        std::string askedId;                  // the one whose board was asked for
        std::optional<Tournaments::Network::TournamentLeaderBoardData> leaderBoard;
        bool updated = false, waiting = false;
    };
    void OnTournamentsUpdated();
    void GetLeaderBoard(int index);
    void OnGotLeaderBoard(int index, const Tournaments::Network::TournamentLeaderBoardData* board);
    void UpdateLeaderBoard(const Tournaments::Network::TournamentLeaderBoardData* board);
    void ShowWaiting(bool shown) { waiting->SetActive(shown); }
    void ShowSomethingWentWrong(bool shown) { somethingWentWrong->SetActive(shown); }

    Ref<TournamentEventItem> m_tornament;
    std::vector<Tournament> tounaments;       // one for each tab
    int m_lastTab = 0;
};
