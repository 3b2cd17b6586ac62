#pragma once

#include <vector>

#include "game/core/AdditionalMatch3Data.h"
#include "game/events/EventPart.h"

// Gives an event levels of its own. Back from one, the player sees the event's window.
class LevelEventPart : public EventPart {
 public:
    AdditionalMatch3Data match3Data;   // the track; its level is the one after the last
    bool clearOnStart = false;         // the event comes again, and begins at its first level
    int Progress = 0;                  // how many won levels its window has shown

    int CompletedLevels() const;
    bool IsLevelOfTrack() const;       // the one that was played last

    void OnInit() override;
    void StartEvent() override;
    void UpdateEvent() override;
    void EndEvent() override;
    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override;
    virtual void UpdateFromLevel(bool win);
};

// Who loses falls back to the checkpoint behind him.
class CheckPointLevelEventPart : public LevelEventPart {
 public:
    std::vector<int> checkPoints;      // levels, from the first

    void UpdateFromLevel(bool win) override;
    void Load(const EventData::SEvent& record) override;
    bool TryReturnToCheckPoint();
};
