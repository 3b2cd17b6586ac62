#pragma once

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/ui/parts/UIUpdater.h"

class SpecialEventItem;

// An event's icon in the park, with the time that is left. It leads to the event's window.
class UIEventNotification : public Component {
 public:
    Ref<UIUpdater> timerUpdater;
    Ref<UIText> timerTextElement;
    Ref<SceneObject> plate;            // behind the time; may be absent
    Ref<UIImage> sign;                 // what the event is known by; may be absent
    Ref<SceneObject> done;             // a tick, when there is nothing more to get; may be absent

    virtual void Init(SpecialEventItem& item);
    virtual void OnUpdateEvent();
    virtual void UpdateTimerElemets();
    virtual void UpdateTimerText();
    virtual int GetSecondsLeft() const;
    virtual void OnSelect();

 protected:
    void StopTimer();
    void ShowTimer(bool shown);
    Ref<SpecialEventItem> m_Item;
};
