#include "game/events/windows/UIEventNotification.h"

#include "engine/base/Describe.h"
#include "game/content/texts/TextUtils.h"
#include "game/events/SpecialEventItem.h"

DESCRIBE(UIEventNotification) {
    type.Base<Component>();
    type.Field("timerUpdater", &UIEventNotification::timerUpdater);
    type.Field("timerTextElement", &UIEventNotification::timerTextElement);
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
    timerTextElement->object->SetActive(true);
    timerUpdater->StartUpdater([this] { UpdateTimerText(); }, 1);
}

void UIEventNotification::UpdateTimerText() {
    if (!m_Item) return StopTimer();
    if (GetSecondsLeft() > 0) return void(timerTextElement->text = TextUtils::SecondsToText(GetSecondsLeft()));
    m_Item->NotificationTimerEnd();
    StopTimer();
}

void UIEventNotification::StopTimer() {
    if (!timerTextElement || !timerUpdater) return;
    timerUpdater->StopUpdater();
    timerTextElement->object->SetActive(false);
}

int UIEventNotification::GetSecondsLeft() const { return m_Item->GetSecondsLeft(); }
void UIEventNotification::OnSelect() { m_Item->ShowPopup(); }
