#include "game/events/EventData.h"

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "game/core/DateTimeUtils.h"
#include "game/events/EventController.h"
#include "game/events/SpecialEventItem.h"

DESCRIBE(EventData) {
    type.Field<&EventData::items>();
    type.BeforeWriting(&EventData::OnBeforeSerialize);
    type.AfterReading(&EventData::OnAfterDeserialize);
}

void EventData::OnAfterDeserialize() {
    SavingSystem::SerializationHelper::DeserializeNoAlloc(items, events);
    std::erase(events, nullptr);   // records of other kinds than events
}

EventData::SEvent* EventData::GetEventSave(std::string_view id) const {
    for (auto& event : events)
        if (event->id == id) return event.get();
    return nullptr;
}
EventData::SEvent* EventData::GetEventSave(std::string_view id, int start, int end) const {
    for (auto& event : events)
        if (event->id == id && event->IsOnBetween(start, end)) return event.get();
    return nullptr;
}

// An event comes again and again, and each time has a record. The last one waits for a year beside that of what is on: only the
// clock may have been wrong.
void EventData::Update() {
    constexpr int kOverAYear = 400 * DateTimeUtils::SECONDS_IN_DAY;
    EventController* running = EventController::Instance();
    if (!running) return;
    const auto before = std::exchange(events, {});
    for (auto& event : running->AllEvents()) {
        event->Save(*event->GetSaveData());
        events.push_back(event->GetSaveData());
    }
    for (auto& record : before) {
        const auto* event = running->TryGetByKey(record->id);
        const bool isOn = event && record->IsOnBetween(event->StartDate, event->EndDate);
        const auto known = std::ranges::count_if(events, [&](auto& other) { return other->id == record->id; });
        if (!isOn && known < 2 && DateTimeUtils::SecondsSince(record->endDate) < kOverAYear) events.push_back(record);
    }
}
