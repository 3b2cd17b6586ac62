#include "game/events/EventItem.h"

#include "engine/base/Describe.h"
#include "game/core/DateTimeUtils.h"

DESCRIBE(EventItem) {
    type.Base<Cutscene::Node>();
    type.Fields<&EventItem::id, &EventItem::popupName, &EventItem::notificationObject, &EventItem::anchor>();
}

void EventItem::StartEvent() {
    if (!Inited) Init();
    Started = true;
}
void EventItem::UpdateEvent() {
    if (!Inited) Init();
    OnUpdateEvent();
}
void EventItem::EndEvent() {
    if (!Inited) Init();
}

int EventItem::GetSecondsLeft() const { return DateTimeUtils::SecondsUntil(EndDate); }

const std::shared_ptr<EventData::SEvent>& EventItem::GetSaveData() {
    if (!m_SaveEventData) m_SaveEventData = CreateNewSaveData();
    return m_SaveEventData;
}

void EventItem::Load(const EventData::SEvent& record) {
    if (record.startDate) StartDate = record.startDate;
    if (record.endDate) EndDate = record.endDate;
    Started = record.started;
}
void EventItem::Save(EventData::SEvent& record) {
    record.id = id;
    record.startDate = StartDate;
    record.endDate = EndDate;
    record.started = Started;
}
