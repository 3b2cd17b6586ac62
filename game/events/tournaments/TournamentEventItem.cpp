/*
 * Keeps the event's cups in step with the server and hands out the rewards of those that ended. An
 * answer either updates the event's own part or puts a copy of it into m_ProcessedParts.
 * ProcessParts takes the first in that queue, Complete starts its finish, and NextProcessPart
 * removes it and calls ProcessParts again. The ids of started rewards go into the record, so that
 * a restart knows them.
 */
#include "game/events/tournaments/TournamentEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/GameScenes.h"
#include "game/events/EventRecords.h"
#include "game/events/tournaments/GuestBoard.h"
#include "game/online/server/GameServer.h"
#include "game/online/server/TournamentRequests.h"
#include "game/ui/windows/ParkNews.h"

using namespace Tournaments;

DESCRIBE(TournamentEventItem) { type.Base<SpecialEventItem>(); }

// --- what the server says

void TournamentEventItem::Init() {
    // Comes before the first question to the server, so that the guests can already answer it.
    GuestBoard::Open();
    SpecialEventItem::Init();
    UpdateTournaments();
}
void TournamentEventItem::UpdateEvent() {
    SpecialEventItem::UpdateEvent();
    UpdateTournaments();
}
// What was won in it is the player's, also when the last cup is told later.
void TournamentEventItem::EndEvent() {
    SpecialEventItem::EndEvent();
    UpdateTournaments();
}
void TournamentEventItem::NotificationTimerEnd() {
    SpecialEventItem::NotificationTimerEnd();
    UpdateTournaments();
}
void TournamentEventItem::ShowPopup() {
    SpecialEventItem::ShowPopup();
    UpdateTournaments();
}

void TournamentEventItem::UpdateTournaments() {
    // A call while a question is under way is dropped, not kept for later.
    if (std::exchange(Busy, true)) return;
    GameServer::Instance().GetTournaments([self = Ref(this)](const Network::TournamentsResponce& answer) {
        if (self) self->OnGotTournaments(answer);
    });
}

void TournamentEventItem::OnGotTournaments(const Network::TournamentsResponce& answer) {
    // Cleared for failed answers too; otherwise no question would ever be asked again.
    Busy = false;
    // Set before the early return, since an empty list after the end also says that nothing more
    // will come. A failed answer sets it back to false, and the event isn't over until a good one
    // arrives.
    isEndKnown = answer.Status() == GameServerResponseStatus::Ok && IsEventEnd();
    if (answer.Status() != GameServerResponseStatus::Ok || answer.data.empty()) return;
    UpdateTournamentsByData(answer.data);
    ProcessParts();
    OnUpdateEvent();
}

void TournamentEventItem::UpdateTournamentsByData(const std::vector<Network::UserTournamentData>& data) {
    for (auto& tournament : data) AddOrUpdateProcessPart(tournament);
}

template <class Value>
static std::optional<Value> FindByName(const std::string& name, std::initializer_list<std::pair<const char*, Value>> names) {
    for (auto& [known, value] : names)
        if (name == known) return value;
    return std::nullopt;
}

void TournamentEventItem::AddOrUpdateProcessPart(const Network::UserTournamentData& data) {
    const auto type = FindByName<TournamentType>(data.type, {{"day", TournamentType::day}, {"week", TournamentType::week}, {"month", TournamentType::month}});
    const auto status = FindByName<TournamentStatus>(
        data.st, {{"active", TournamentStatus::active}, {"end", TournamentStatus::end}, {"taken", TournamentStatus::taken}});
    // Kinds and states that aren't known here are passed over, as are cups whose reward has been
    // taken.
    if (!type || !status || status == TournamentStatus::taken) return;
    if (status == TournamentStatus::active) {
        if (TournamentPart* part = GetTournamentPartByType(*type)) part->InitializeByData(data, *status);
        return;
    }
    // An ended cup is looked up by its id, so a repeated answer refreshes the waiting copy and
    // doesn't queue a second one. It needs a copy because the event's own part goes on with the
    // next cup of its kind.
    auto ended = std::ranges::find(m_ProcessedParts, data.id, &TournamentPart::Id);
    if (ended == m_ProcessedParts.end()) {
        auto copy = GetTournamentCopyPartByType(*type);
        if (!copy) return;
        // Relies on the types rising from day to month: with a month and a day waiting, a week
        // goes between them. One that is giving its reward isn't passed even by a longer one, so
        // it stays at the front until it is finished.
        const auto isShorter = [&](auto& other) { return other->type < *type && !other->IsGivingReward(); };
        ended = m_ProcessedParts.insert(std::ranges::find_if(m_ProcessedParts, isShorter), std::move(copy));
    }
    (*ended)->InitializeByData(data, *status);
}

// --- the end of a tournament

// The dearest first, each when its turn comes in the park, or as soon as the player looks at the cups himself. Places that win
// nothing end without a word.
void TournamentEventItem::ProcessParts() {
    constexpr int kAnswers = 2;   // his place, and what it brings
    // While the first gives its reward nothing else starts; NextProcessPart calls again when it is
    // done.
    if (GameScenes::IsInLevel() || m_ProcessedParts.empty() || m_ProcessedParts.front()->IsGivingReward()) return;
    // The reference outlives insertions into the queue, because the vector holds pointers and the
    // part itself doesn't move.
    TournamentPart& part = *m_ProcessedParts.front();
    if (HasPartInProcess(part.Id) || !part.HasPrize() || IsPopupShown()) return Complete(part);
    ParkNews::Add({&part, ParkNews::Kind::Cup, kAnswers, [this, &part] { Complete(part); }});
}

// A reward that was given before the game was closed isn't given again.
void TournamentEventItem::Complete(TournamentPart& part) {
    const bool isFirstTime = !HasPartInProcess(part.Id);
    // Noted before the finish starts, so the id is already there when the game is saved in the
    // middle of it. If it was there from the record, isFirstTime is false and the part is told so.
    if (isFirstTime) m_ProcessedPartsSaveData.push_back({part.Id});
    part.ProcessComplete([self = Ref(this)](TournamentPart& finished) {
        if (self) self->NextProcessPart(finished);
    },
                         isFirstTime);
}

bool TournamentEventItem::HasPartInProcess(const std::string& partId) const {
    return std::ranges::find(m_ProcessedPartsSaveData, partId, &TournamentPart::TournamentProcessData::id) != m_ProcessedPartsSaveData.end();
}
void TournamentEventItem::RemoveSavePart(const std::string& partId) {
    std::erase(m_ProcessedPartsSaveData, TournamentPart::TournamentProcessData{partId});
}

void TournamentEventItem::NextProcessPart(TournamentPart& part) {
    // The id must go first: erasing the part destroys it, and the reference with its Id is dead
    // after that.
    RemoveSavePart(part.Id);
    std::erase_if(m_ProcessedParts, [&](auto& waiting) { return waiting.get() == &part; });
    ProcessParts();
}

// --- points

void TournamentEventItem::AddScores(int scores) {
    // The points count at once, before the server answers, and stay when it fails.
    AddOfflineScores(scores);
    // A counter and not a flag, since several reports can be under way together. It goes down for
    // failed answers too.
    for (auto* part : GetParts<TournamentPart>()) ++part->reportsUnderWay;
    GameServer::Instance().AddTournamentScore(scores, [self = Ref(this)](const Network::TournamentsScoreResponce& answer) {
        if (!self) return;
        for (auto* part : self->GetParts<TournamentPart>()) --part->reportsUnderWay;
        // This may queue an ended cup but doesn't start its finish; that waits for the next
        // ProcessParts.
        if (answer.Status() == GameServerResponseStatus::Ok) self->UpdateTournamentsByData(answer.data);
    });
}
void TournamentEventItem::AddOfflineScores(int scores) {
    for (auto* part : GetParts<TournamentPart>()) part->Scores += scores;
}

TournamentPart* TournamentEventItem::GetTournamentPartByType(TournamentType type) const {
    return GetPart<TournamentPart>([&](auto& part) { return part.type == type; });
}
std::unique_ptr<TournamentPart> TournamentEventItem::GetTournamentCopyPartByType(TournamentType type) {
    TournamentPart* part = GetTournamentPartByType(type);
    if (!part) return nullptr;
    // The cast holds because the clone is made from a TournamentPart. The copy joins this event
    // before it is filled with data.
    std::unique_ptr<TournamentPart> copy(static_cast<TournamentPart*>(part->Clone().release()));
    copy->Join(*this);
    return copy;
}

// --- its record

std::shared_ptr<EventData::SEvent> TournamentEventItem::CreateNewSaveData() { return std::make_shared<EventData::STournamentEvent>(); }
void TournamentEventItem::Load(const EventData::SEvent& record) {
    if (auto* own = dynamic_cast<const EventData::STournamentEvent*>(&record)) m_ProcessedPartsSaveData = own->tpd;
    // Save writes into this field whether the event is over. The queue itself isn't loaded, so
    // with an empty one IsOver gives the saved answer again as soon as this is read.
    isEndKnown = record.viewedFinishCutscene;
    SpecialEventItem::Load(record);
}
void TournamentEventItem::Save(EventData::SEvent& record) {
    if (auto* own = dynamic_cast<EventData::STournamentEvent*>(&record)) {
        own->ps.clear();
        own->tpd = m_ProcessedPartsSaveData;
        // A finish can have started while its reward is still owed. Its id is left out of the
        // record, so the next session treats it as new and gives the reward; the list in memory
        // keeps it.
        for (auto& part : m_ProcessedParts)
            if (part->IsRewardOwed()) std::erase(own->tpd, TournamentPart::TournamentProcessData{part->Id});
    }
    record.viewedFinishCutscene = IsOver();
    SpecialEventItem::Save(record);
}
