#pragma once

#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "game/core/SoftCurrencyType.h"

namespace Quests {

struct AnimalAreaPack;
struct BaseQuestPack;
struct Day;
struct EventPack;

// One step of the story, or of an animal area or an event. It opens when all quests before it have let it go, is begun
// for its price, may take its time on a building, and is done when that is finished.
struct Quest : Object {
    enum class State { Locked = 0, Available = 1, Building = 2, Complete = 3 };   // Building: begun
    using Price = std::vector<std::pair<SoftCurrencyType, int>>;

    Quest() = default;   // bare: the nominal parent of a scene that belongs to none
    Quest(std::string id, std::vector<std::string> opens, State state, Day* day)
        : Id(std::move(id)), QuestsOnFinish(std::move(opens)), Status(state), ParentDay(day) {}

    std::string Id;
    std::string GroupId;                        // those of one group share a row of the journal, one at a time
    std::vector<std::string> QuestsOnStart;     // that it lets go when it is begun ...
    std::vector<std::string> QuestsOnFinish;    // ... and when it is done; "NEXTDAY" lets the next day begin
    int RequiredQuests = 0;                     // that must still let it go
    std::string Title, IconId;
    std::string ActionsOnAvailable, ActionsOnStart, ActionsOnFinish;   // scenes
    int DurationTotal = 0, Duration = 0;        // seconds; the second one is 0 when its time is over
    SoftCurrencyType PriceType = SoftCurrencyType::Stars;
    int PriceStars = 0;
    Price PriceCurrency;                        // all of it
    State Status = State::Locked;
    Day* ParentDay = nullptr;                   // one of these three
    EventPack* ParentEventPack = nullptr;
    ::Quests::AnimalAreaPack* AnimalAreaPack = nullptr;
    std::string QuestLine, QuestPack;
    std::string TimedBuilding;                  // on which its time passes
    std::string SpeedupCharacter;
    bool TimerActive = false;
    bool Autostart = false;
    bool EventsQuest = false;                   // of an event, and the journal shows it
    bool HasLetGo = false;                      // those of QuestsOnStart
    bool IsPaid = false;                        // begun before the game was left: beginning it again costs nothing

    // --- its life
    void MakeAvailable(bool execute);           // one of those before it lets it go; with its scene or without
    void Start();
    void Complete();
    void LetGoOnStart(bool execute);            // once, however often it is begun
    void ForceComplete();                       // spare: its last scene is over at once
    void StartTimer();                          // on the building TimedBuilding
    void RestartTimer(int endTime);
    bool SkipTimer();                           // for coins, while it runs; false: there are too few
    void Update();
    void Report(bool isCompleted) const;        // that it was begun or finished

    // --- questions
    static int GetCurrentTimestamp();
    int GetRemainingTime() const;
    int GetEndTime() const { return Duration ? _endTime : 0; }
    int GetSkipPrice() const;                   // 0 when nothing is left to do
    bool TakesTime() const { return TimerActive && Duration > 0; }
    const std::string& GetQuestIconName() const { return IconId; }
    BaseQuestPack* GetCurrentPack() const;
    bool EnoughCurrency() const;                // spare: of the main part of its price
    bool IsOpen() const { return Status == State::Available || Status == State::Building; }

 private:
    void PlayScene(const std::string& name, bool isLast = false);
    void LetGo(const std::vector<std::string>& ids) const;
    void Finish();

    int _endTime = 0;
};

}   // namespace Quests
