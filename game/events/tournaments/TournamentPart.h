#pragma once

#include <functional>
#include <string>

#include "game/events/TournamentRecord.h"
#include "game/events/parts/RewardPart.h"

struct TrackTournamentData;
namespace Cutscene {
class QuestObject;
}
namespace Tournaments {
namespace Network {
struct TournamentLeaderBoardData;
struct TournamentsResponce;
struct UserTournamentData;
struct UserTournamentResponce;
}   // namespace Network
}   // namespace Tournaments

// One tournament of the event: the day's, the week's or the month's. The server says which one the player is in, his place
// and his points; what he won since then is added here at once.
class TournamentPart : public EventPart {
 public:
    using TournamentProcessData = Tournaments::TournamentProcessData;
    using Done = std::function<void(TournamentPart&)>;

    Tournaments::TournamentType type = Tournaments::TournamentType::day;
    Ref<Cutscene::QuestObject> cutScene;                  // before the reward
    std::vector<RewardPart::RewardEventData> rewards;     // `level`: down to this place, ascending

    std::string Id;                                       // the server's; empty until it names one
    Tournaments::TournamentStatus Status = Tournaments::TournamentStatus::active;
    int EndTime = 0;                                      // seconds since 1970
    int Position = 0;                                     // 1: the first
    int Scores = 0;
    int PrevScores = 0;                                   // what of them the server knows
    int untold = 0;                                       // what of them belongs to a win that is still being shown
    int reportsUnderWay = 0;                              // that bring it more; until they are answered it is told nothing twice

    int GetSecondsLeft() const;                           // below 0 after its end

    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override;

    virtual void InitializeByData(const Tournaments::Network::UserTournamentData& data, Tournaments::TournamentStatus status);
    virtual void ProcessComplete(Done onSuccess, bool withReward);
    virtual Products::ProductsPack* GetReward(int level) const;   // for a place; may be none
    virtual Products::ProductsPack* GetReward() const { return GetReward(Position); }
    bool HasPrize() const { return Scores > 0 && GetReward(); }
    // None: nobody answered, or the answer lacks the board of this tournament.
    virtual void GetLeaderBoard(std::function<void(const Tournaments::Network::TournamentLeaderBoardData*)> callback);
    // The player has his reward only when its window is closed. Until then a new start of the game begins it anew.
    bool IsRewardOwed() const { return m_IsRewardOwed; }
    bool IsGivingReward() const { return m_IsRewardOwed || m_IsInScene; }
    void RewardGiven();
    virtual void PlayCutScene();
    virtual void OnSuccessComplete(const Tournaments::Network::UserTournamentResponce& answer);

 private:
    void SceneEnded();
    void Finish();
    TrackTournamentData GetResult() const;

    Done m_OnSuccessGetReward;
    bool m_IsRewardOwed = false, m_IsInScene = false;
};
