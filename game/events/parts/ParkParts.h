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

// The event's window opens when the event begins, unless the player has found it himself.
class PopupPart : public EventPart {
 public:
    bool shopPopupAtStartGame = false;
    void StartEvent() override;

 private:
    void Show();
};
