#include "game/events/EventData.h"

#include "engine/base/Describe.h"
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

// Those that ended are kept, too: the next start of the game tells them once more.
void EventData::Update() {
    EventController* running = EventController::Instance();
    if (!running) return;
    events.clear();
    for (auto& event : running->AllEvents()) {
        event->Save(*event->GetSaveData());
        events.push_back(event->GetSaveData());
    }
}
