#include "game/events/windows/UIEventNotification.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/texts/TextUtils.h"
#include "game/events/SpecialEventItem.h"

DESCRIBE(UIEventNotification) {
    type.Base<Component>();
    type.Fields<&UIEventNotification::timerUpdater, &UIEventNotification::timerTextElement,
                &UIEventNotification::plate, &UIEventNotification::sign, &UIEventNotification::done>();
    type.Operation("OnSelect", &UIEventNotification::OnSelect);
}

void UIEventNotification::Init(SpecialEventItem& item) {
    m_Item = &item;
    item.OnUpdateEvent.Add(this, &UIEventNotification::OnUpdateEvent);
    OnUpdateEvent();
}

void UIEventNotification::OnUpdateEvent() {
    if (m_Item->IsTimedEvent()) UpdateTimerElemets();
    else StopTimer();
}

void UIEventNotification::UpdateTimerElemets() {
    if (!timerTextElement || !timerUpdater) return;
    if (m_Item->IsEventEnd()) return StopTimer();
    ShowTimer(true);
    timerUpdater->StartUpdater([this] { UpdateTimerText(); }, 1);
}

void UIEventNotification::UpdateTimerText() {
    if (!m_Item) return StopTimer();
    if (done) done->SetActive(std::ranges::any_of(m_Item->parts, &EventPart::IsDone, &Ref<EventPart>::operator*));
    if (GetSecondsLeft() > 0) return void(timerTextElement->text = TextUtils::SecondsToText(GetSecondsLeft()));
    StopTimer();
    m_Item->NotificationTimerEnd();   // it may know of a next time, and start again
    if (m_Item && m_Item->GetSecondsLeft() <= 0) object->SetActive(false);   // nothing is on any more
}

void UIEventNotification::StopTimer() {
    if (!timerTextElement || !timerUpdater) return;
    timerUpdater->StopUpdater();
    ShowTimer(false);
}
void UIEventNotification::ShowTimer(bool shown) {
    timerTextElement->object->SetActive(shown);
    if (plate) plate->SetActive(shown);
}

int UIEventNotification::GetSecondsLeft() const { return m_Item->GetSecondsLeft(); }
void UIEventNotification::OnSelect() { m_Item->ShowPopup(); }
