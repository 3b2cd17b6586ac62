#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIText.h"
#include "game/core/EventManager.h"
#include "game/events/windows/UIEventWindow.h"

class TournamentEventItem;
class TournamentPart;

// What a level's windows show of the tournaments.
namespace Tournaments {
namespace Match3 {
class TournamentMatch3TaskLogicPart;
}
namespace UI {

// Beside the board: the points of this level. Each power-up sends its own there.
class UITournamentTaskPanelSubPart : public UIEventWindow {
 public:
    Ref<UIText> scoresLabel;
    float shakeDuration = 0.1f;   // seconds; 0: it keeps still

    void Init(SpecialEventItem& item) override;
    void WhenEnabled() override;
    void WhenDisabled() override;
    virtual void OnUIMinScoresChanged(int old, int now);   // what stands there
    virtual void OnUIMaxScoresChanged(int old, int now);   // what it counts up to
    virtual void OnScoresChanged(int old, int now);
    virtual Routine DoCollectScores(int delta, Vec3 start);

 private:
    Ref<Match3::TournamentMatch3TaskLogicPart> m_Match3Part;
    ChangingValue<int> uiMinScores, uiMaxScores;
    Tween sequence;
};

// After a won level: its points, and how the three tournaments grow by them.
class UITournamentCompleteLevelSubPart : public UIEventWindow {
 public:
    Ref<UIText> currentScores, dayScores, weekScores, monthScores;

    void Init(SpecialEventItem& item) override;
    void OpenWindow() override;
    virtual void InitScores();

 private:
    Ref<Match3::TournamentMatch3TaskLogicPart> m_Match3Part;
    Ref<TournamentEventItem> m_TournamentItem;
    Ref<TournamentPart> m_DayPart, m_WeekPart, m_MonthPart;
    ChangingValue<int> m_DayStartScores, m_WeekStartScores, m_MonthStartScores;
};

// Before a level is given up: the points that would be lost.
class UITournamentLoseScoresSubPart : public UIEventWindow {
 public:
    Ref<UIText> m_ScoresLabel;

    void Init(SpecialEventItem& item) override;
    void OpenWindow() override;
    virtual void OnScoresChanged(int old, int now);

 private:
    Ref<Match3::TournamentMatch3TaskLogicPart> m_Match3Part;
};

}   // namespace UI
}   // namespace Tournaments
