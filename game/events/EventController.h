#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "game/core/OneInGame.h"

class EventCalendar;
class IMatch3TaskLogic;
class SpecialEventItem;
class SpecialEventSettings;

// What is going on in the park. The list of events says which run and until when; each is a copy of its template, joins
// every level while it runs, and is told of each visit to the park. One that ended is kept until the next start of the game.
class EventController : public Object, public OneInGame<EventController> {
 public:
    using Events = std::vector<std::shared_ptr<SpecialEventItem>>;   // in the order in which they came, each id once

    EventController();
    ~EventController() override;

    void Init();
    void Clear();                                         // the save was replaced ...
    void Restart();                                       // ... and the new one is there
    void UpdateEvents();                                  // the player comes to the park
    void AskOnNewDay();                                   // for the list of events: a phone keeps the game for days
    void StartEvents();
    void ShowSpecialEventNotificationOnLocation();
    void OnGotSpecialEvents(bool success, const std::string& resp);

    const Events& AllEvents() const { return m_Events; }
    SpecialEventItem* TryGetByKey(std::string_view key) const;
    SpecialEventItem* OfThisLevel() const;                // whose level is played or comes next, or none
    std::vector<std::shared_ptr<IMatch3TaskLogic>> GetMatch3TaskLogics() const;
    void ClearPanelsOfEnded();                            // one may be over since the last try of a level

 private:
    void Load();
    void Ask();
    void ForgetLaterEvents(const EventCalendar& calendar);
    void AddEventByJson(const std::string& resp);
    void AddEvent(const std::string& id, int start, int end);

    Ref<SpecialEventSettings> m_Settings;
    Events m_Events;
    bool m_ReInit = false;
    int askedOn = 0;                                      // day of the last answer
};
