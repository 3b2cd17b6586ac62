#include "game/analytics/backoffice/LiveEvents.h"

#include "game/analytics/AnalyticsConstants.h"
#include "game/events/EventRecords.h"
#include "game/save/SaveUserData.h"
#include "game/save/StorageController.h"

namespace Backoffice {

template <class Record>
static const Record* FindRecord(const char* id) {
    StorageController* storage = StorageController::Instance();
    return storage && storage->data ? dynamic_cast<const Record*>(storage->data->eventData.GetEventSave(id)) : nullptr;
}

std::vector<TournamentStanding> FindTournaments() {
    std::vector<TournamentStanding> found;
    if (auto* event = FindRecord<EventData::STournamentEvent>(AnalyticsConstants::GS_PARAM_TOURNAMENT_KEY))
        for (const auto& part : event->ps) found.push_back({static_cast<int>(part.t), part.id, part.pos, part.s});
    return found;
}

std::optional<int> FindPiggyBankBalance() {
    StorageController* storage = StorageController::Instance();
    if (!storage || !storage->data) return std::nullopt;
    for (auto& event : storage->data->eventData.events)   // whatever it is called
        if (auto* pig = dynamic_cast<const EventData::SPiggyBankEvent*>(event.get())) return pig->balance;
    return std::nullopt;
}

}   // namespace Backoffice
