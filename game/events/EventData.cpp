#include "game/events/EventData.h"

#include "engine/base/Describe.h"

DESCRIBE(EventData) {
    type.Field("items", &EventData::items);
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
