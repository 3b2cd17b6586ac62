#include "game/events/tournaments/UITournamentLevelPanels.h"

#include "engine/base/Describe.h"
#include "game/events/tournaments/TournamentEventItem.h"
#include "game/events/tournaments/TournamentMatch3TaskLogicPart.h"
#include "game/events/tournaments/TournamentScoresFlyAnimation.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/view/PoolManager.h"

using namespace Tournaments;
using namespace Tournaments::UI;
using Tournaments::Match3::TournamentMatch3TaskLogicPart;

DESCRIBE(UITournamentTaskPanelSubPart) {
    type.Base<UIEventWindow>();
    type.Fields<&UITournamentTaskPanelSubPart::scoresLabel, &UITournamentTaskPanelSubPart::shakeDuration>();
}
DESCRIBE(UITournamentCompleteLevelSubPart) {
    type.Base<UIEventWindow>();
    type.Fields<&UITournamentCompleteLevelSubPart::currentScores, &UITournamentCompleteLevelSubPart::dayScores,
                &UITournamentCompleteLevelSubPart::weekScores, &UITournamentCompleteLevelSubPart::monthScores>();
}
DESCRIBE(UITournamentLoseScoresSubPart) {
    type.Base<UIEventWindow>();
    type.Field<&UITournamentLoseScoresSubPart::m_ScoresLabel>();
}

static void OpenWith(Event<>& moment, UIEventWindow& panel) {
    moment.Remove(&panel, &UIBaseWindow::OpenWindow);
    moment.Add(&panel, &UIBaseWindow::OpenWindow);
}

// --- beside the board

void UITournamentTaskPanelSubPart::Init(SpecialEventItem& item) {
    UIEventWindow::Init(item);
    uiMinScores = ChangingValue<int>(0, [this](int old, int now) { OnUIMinScoresChanged(old, now); });
    uiMaxScores = ChangingValue<int>(0, [this](int old, int now) { OnUIMaxScoresChanged(old, now); });
    m_Match3Part = item.GetPart<TournamentMatch3TaskLogicPart>();
    if (!m_Match3Part) return;
    OpenWith(m_Match3Part->OnStartLevel, *this);
    m_Match3Part->OnCompleteLevel.Remove(this, &UIBaseWindow::CloseWindow);   // the window of the win has the sum
    m_Match3Part->OnCompleteLevel.Add(this, &UIBaseWindow::CloseWindow);
    if (IsActiveAndEnabled()) WhenEnabled();
}

// Between two levels it is closed, and does not hear that the second one begins with none.
void UITournamentTaskPanelSubPart::WhenEnabled() {
    UIEventWindow::WhenEnabled();
    if (!m_Match3Part) return;
    auto scores = m_Match3Part->CurrentScores();
    uiMinScores.SetValue(scores.Value());
    uiMaxScores.SetValue(scores.Value());
    scores.OnValueChanged().Listen(this, &UITournamentTaskPanelSubPart::OnScoresChanged);
}
void UITournamentTaskPanelSubPart::WhenDisabled() {
    UIEventWindow::WhenDisabled();
    if (m_Match3Part) m_Match3Part->CurrentScores().OnValueChanged().Remove(this, &UITournamentTaskPanelSubPart::OnScoresChanged);
}

void UITournamentTaskPanelSubPart::OnScoresChanged(int old, int now) {
    if (now > old) return void(Run(DoCollectScores(now - old, m_Match3Part->SlotPosition().Value())));
    uiMinScores.SetValue(0);
    uiMaxScores.SetValue(0);
}

Routine UITournamentTaskPanelSubPart::DoCollectScores(int delta, Vec3 start) {
    Ref<TournamentScoresFlyAnimation> flying =
        ContentAssistant::main->GetItem<TournamentScoresFlyAnimation>(TournamentConstants::FLY_EFFECT_MATCH3_NAME, start);
    if (flying) {
        if (HUDController* hud = HUDController::Instance()) flying->object->SetParent(hud->SpecialItemsRoot->object, Keep::WorldPlace);
        flying->object->SetLocalScale({1, 1, 1});
        flying->SetScores(delta);
        flying->SetEndFontSize(scoresLabel->FontSize());
        const float seconds = flying->FlyTo(scoresLabel->object->Position(), 1, 1);
        Destroy(flying->object, seconds);   // also when this panel has gone before
        co_await Seconds(seconds);
        if (PoolManager* pool = SessionAssistant::IsPlaying() ? SessionAssistant::main->Pool() : nullptr)
            pool->Pop(Match3Engine::Constants::COLLECT_ITEM_ON_TARGET_EFFECT, PoolManager::Memento{scoresLabel->object->Position()});
    }
    uiMaxScores.SetValue(uiMaxScores.Value() + delta);
}

void UITournamentTaskPanelSubPart::OnUIMaxScoresChanged(int old, int now) {
    if (sequence.IsPlaying()) sequence.Kill();
    Sequence counting;
    counting.Append(Tween::Value(this, uiMinScores.Value(), now, 1, [this](int value) { uiMinScores.SetValue(value); }).Ease(Easing::OutExpo));
    if (shakeDuration > 0 && now > old) {
        const float strength = static_cast<float>(now - old) / 10;
        counting.Join(Tween::Shake(object, Shaken::Angles, {strength, strength, strength}, shakeDuration).Then(this, [this] { object->SetLocalAngles({}); }));
    }
    sequence = counting;
}
void UITournamentTaskPanelSubPart::OnUIMinScoresChanged(int, int now) { scoresLabel->text = std::to_string(now); }

// --- after a won level

void UITournamentCompleteLevelSubPart::Init(SpecialEventItem& item) {
    UIEventWindow::Init(item);
    m_TournamentItem = dynamic_cast<TournamentEventItem*>(&item);
    m_Match3Part = item.GetPart<TournamentMatch3TaskLogicPart>();
    if (!m_TournamentItem || !m_Match3Part) return;
    m_DayPart = m_TournamentItem->GetTournamentPartByType(TournamentType::day);
    m_WeekPart = m_TournamentItem->GetTournamentPartByType(TournamentType::week);
    m_MonthPart = m_TournamentItem->GetTournamentPartByType(TournamentType::month);
    OpenWith(m_Match3Part->OnCompleteLevel, *this);
    m_Match3Part->OnStartLevel.Listen(this, &UITournamentCompleteLevelSubPart::InitScores);
    InitScores();
}

static ChangingValue<int> Showing(int scores, const Ref<UIText>& label) {
    label->text = std::to_string(scores);
    return ChangingValue<int>(scores, [label](int, int now) {
        if (label) label->text = std::to_string(now);
    });
}
// As they were before the level: this panel may have been made after it was won.
void UITournamentCompleteLevelSubPart::InitScores() {
    const int won = m_Match3Part->WonScores();
    m_DayStartScores = Showing(m_DayPart->Scores - won, dayScores);
    m_WeekStartScores = Showing(m_WeekPart->Scores - won, weekScores);
    m_MonthStartScores = Showing(m_MonthPart->Scores - won, monthScores);
}

// A new tournament may have begun during the level: its points are counted from none.
void UITournamentCompleteLevelSubPart::OpenWindow() {
    if (!m_Match3Part) return;
    UIEventWindow::OpenWindow();
    currentScores->text = "+" + std::to_string(m_Match3Part->CurrentScores().Value());
    Sequence counting;
    auto count = [&](ChangingValue<int>& shown, const TournamentPart& part) {
        if (shown.Value() > part.Scores) shown.SetValue(0);
        counting.Join(Tween::Value(this, shown.Value(), part.Scores, 2, [&shown](int value) { shown.SetValue(value); }).Ease(Easing::OutExpo));
    };
    count(m_DayStartScores, *m_DayPart);
    count(m_WeekStartScores, *m_WeekPart);
    count(m_MonthStartScores, *m_MonthPart);
}

// --- before it is given up

void UITournamentLoseScoresSubPart::Init(SpecialEventItem& item) {
    UIEventWindow::Init(item);
    m_Match3Part = item.GetPart<TournamentMatch3TaskLogicPart>();
    if (!m_Match3Part) return;
    auto scores = m_Match3Part->CurrentScores();
    scores.OnValueChanged().Listen(this, &UITournamentLoseScoresSubPart::OnScoresChanged);
    OnScoresChanged(0, scores.Value());
    for (auto* moment : {&m_Match3Part->OnQuitLevel, &m_Match3Part->OnLizzardsRunAway, &m_Match3Part->OnNoMovesRoutine}) OpenWith(*moment, *this);
}
void UITournamentLoseScoresSubPart::OnScoresChanged(int, int now) { m_ScoresLabel->text = std::to_string(now); }

void UITournamentLoseScoresSubPart::OpenWindow() {
    if (m_Match3Part && m_Match3Part->CurrentScores().Value() != 0) UIEventWindow::OpenWindow();
}
