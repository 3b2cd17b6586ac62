#pragma once

#include "game/core/EventManager.h"
#include "game/events/levels/Match3TaskLogicEventPart.h"

class TournamentEventItem;
struct TrackTournamentData;

namespace Tournaments {

// Points for what power-ups do in a level.
struct TournamentConstants {
    static constexpr int SCORES_BY_BOMB[] = {10, 20, 30, 40};   // by its radius
    static constexpr int SCORES_BY_RAINBOW[] = {25, 100};       // alone, and swapped into another power-up
    static constexpr int SCORES_BY_ROCKET = 20;
    static constexpr int SCORES_BY_LEFT_MOVE = 10;
    static constexpr const char* FLY_EFFECT_MATCH3_NAME = "TournamentScoresSimpleCollectEffect";
};

namespace Match3 {

// Counts the points of a level. Only a won level brings them to the player's tournaments.
class TournamentMatch3TaskLogicPart : public Match3TaskLogicEventPart,
                                      public ISkipRewardEventHandler,
                                      public IBombDestroyHandler,
                                      public IRainbowHandler,
                                      public IRocketDestroyHandler {
 public:
    // Copies share their listeners.
    ChangingValue<int> CurrentScores() const { return m_CurrentScores; }
    ChangingValue<Vec3> SlotPosition() const { return m_SlotPosition; }   // of the last power-up that scored

    int WonScores() const { return m_WonScores; }   // those of this level that the tournaments have got

    void OnInit() override;
    void StartLevel() override;
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
    void SendRewardsAfterConvert(std::vector<LevelReward>& rewards) override;
    void OnSkipReward() override;
    void OnBomb(int radius, IExplosion& explosion, Slot* slot) override;
    void OnBomb(int radius) override;
    void OnRainbow(bool isMix, Slot* slot) override;
    void OnRainbow() override;
    void OnRocket(Slot* slot) override;

 private:
    void Add(int scores) { m_CurrentScores.SetValue(m_CurrentScores.Value() + scores); }
    void Remember(Slot* slot);
    void Book(int scores);
    TrackTournamentData GetReport(int scores) const;

    Ref<TournamentEventItem> m_TournamentEventItem;
    ChangingValue<int> m_CurrentScores;
    ChangingValue<Vec3> m_SlotPosition;
    int m_WonScores = 0;
    int m_BookedScores = 0;   // of a level whose win is still being shown
};

}   // namespace Match3
}   // namespace Tournaments
