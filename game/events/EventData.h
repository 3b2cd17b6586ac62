#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/BaseData.h"
#include "game/core/Match3Type.h"
#include "game/core/SerializationHelper.h"
#include "game/core/SoftCurrencyType.h"

// What each live event remembers. Every kind of event may keep a record of its own kind.
struct EventData : BaseData {
    struct SEvent {
        std::string id;
        SoftCurrencyType currencyType = SoftCurrencyType::Stars;
        bool started = false;
        int progress = 0;
        int startDate = 0;
        int endDate = 0;
        bool viewedStartCutscene = false;
        bool viewedFinishCutscene = false;
        std::vector<int> rewards;
        std::vector<int> cutscenes;
        bool presentsToTell = false;   // its end gave them, and the player has not heard of it
        int level = 0;                 // the next of its own levels; 0: it has none, or an older game saved it

        virtual ~SEvent() = default;
        bool IsOnBetween(int start, int end) const { return endDate > start && (startDate < end || end == 0); }
    };
    struct STournamentEvent;   // EventRecords.h
    struct SInfinityEvent;
    struct SPiggyBankEvent;

    std::vector<std::shared_ptr<SEvent>> events;

    SEvent* GetEventSave(std::string_view id) const;
    SEvent* GetEventSave(std::string_view id, int start, int end) const;   // of the time when it was on between the two
    void Update() override;

 private:
    friend struct Description;
    void OnBeforeSerialize() { SavingSystem::SerializationHelper::SerializeNoAlloc(events, items); }
    void OnAfterDeserialize();

    std::vector<SavingSystem::SerializationHelper::JSONSerializedElement> items;   // the events as the save holds them
};
