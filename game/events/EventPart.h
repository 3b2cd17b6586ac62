#pragma once

#include "game/core/Node.h"
#include "game/events/EventData.h"

class SpecialEventItem;

// One thing that an event does. Its event tells it of everything, in the order of its parts.
class EventPart : public Cutscene::Node {
 public:
    void Join(SpecialEventItem& item);
    SpecialEventItem& Owner() const;

    virtual bool IsAvailable() const { return true; }
    virtual bool IsDone() const { return false; }           // the player has all of its presents
    virtual bool HasMoreToTell() const { return false; }    // after its end
    virtual void OnInit() {}                                // at each Init of the event: it may come again
    virtual void StartEvent() {}
    virtual void UpdateEvent() {}
    virtual void EndEvent() {}
    virtual void Save(EventData::SEvent& /*record*/) {}
    virtual void Load(const EventData::SEvent& /*record*/) {}

 private:
    Ref<SpecialEventItem> owner;
};
