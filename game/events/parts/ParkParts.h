#pragma once

#include <string>
#include <vector>

#include "game/events/EventPart.h"

// People of the park live otherwise while the event lasts.
class CharacterIdlePart : public EventPart {
 public:
    struct CharacterIdlesData {
        std::string name;
        std::string idleChapter;
    };
    std::vector<CharacterIdlesData> characterDatas;

    void OnInit() override { SetIdles(true); }
    void StartEvent() override { SetIdles(true); }
    void UpdateEvent() override { SetIdles(true); }   // people are made anew for each visit
    void EndEvent() override { SetIdles(false); }

 private:
    void SetIdles(bool ofEvent);
};

// The event's window opens when the event begins, unless the player has found it himself. Until he has seen it, its turn comes
// again after each start of the game.
class PopupPart : public EventPart {
 public:
    bool shopPopupAtStartGame = false;
    void OnInit() override;
    void StartEvent() override { Announce(); }
    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override { wasSeenBefore = record.viewedStartCutscene || record.progress > 0; }

 private:
    bool wasSeenBefore = false;   // in an earlier run, or he has played in it
    bool WasSeen() const;
    void Announce();
    void Show();
};
