#pragma once

#include "game/events/tournaments/TournamentEventItem.h"
#include "game/events/windows/UIEventNotification.h"

struct TrackTournamentData;

// The tournament's icon in the park, with the time that is left of the day's, the week's or the month's.
class UITournamentNotification : public UIEventNotification {
 public:
    TournamentEventItem::TournamentType type = TournamentEventItem::TournamentType::day;

    void Init(SpecialEventItem& item) override;
    void OnUpdateEvent() override;
    void UpdateTimerElemets() override;
    int GetSecondsLeft() const override;
    void OnSelect() override;

    static TrackTournamentData ClickOn(bool leaderBoard);   // else the rules

 private:
    void UpdatePart();

    Ref<TournamentPart> m_TournamentPart;
};
