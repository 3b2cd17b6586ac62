#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/events/SpecialEventItem.h"
#include "game/events/tournaments/TournamentPart.h"

// A live event in which players compete by the points that their power-ups bring in won levels: for the day, the week and
// the month at once.
class TournamentEventItem : public SpecialEventItem {
 public:
    using TournamentType = Tournaments::TournamentType;
    using TournamentStatus = Tournaments::TournamentStatus;

    void Init() override;
    void UpdateEvent() override;
    void EndEvent() override;
    bool HasMoreToTell() const override { return Started && !IsOver(); }
    void NotificationTimerEnd() override;
    void ShowPopup() override;
    std::shared_ptr<EventData::SEvent> CreateNewSaveData() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;

    void UpdateTournaments();                                            // asks the server, once at a time
    void UpdateTournamentsByData(const std::vector<Tournaments::Network::UserTournamentData>& data);
    virtual void ProcessParts();                                         // ended ones give their rewards, one after another
    bool HasPartInProcess(const std::string& id) const;
    void AddScores(int scores);                                          // of a won level, in all three
    void AddOfflineScores(int scores);
    TournamentPart* GetTournamentPartByType(TournamentType type) const;
    std::unique_ptr<TournamentPart> GetTournamentCopyPartByType(TournamentType type);

 private:
    bool IsOver() const { return isEndKnown && m_ProcessedParts.empty(); }
    void Complete(TournamentPart& part);
    void OnGotTournaments(const Tournaments::Network::TournamentsResponce& answer);
    void AddOrUpdateProcessPart(const Tournaments::Network::UserTournamentData& data);
    void NextProcessPart(TournamentPart& part);
    void RemoveSavePart(const std::string& id);

    std::vector<TournamentPart::TournamentProcessData> m_ProcessedPartsSaveData;   // whose rewards have been started
    std::vector<std::unique_ptr<TournamentPart>> m_ProcessedParts;                 // ended ones that wait for their finish, the longest first
    bool isEndKnown = false;                                                       // the server has named the last ones
};
