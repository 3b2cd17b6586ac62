#pragma once

#include <vector>

#include "game/economy/products/ProductsPack.h"
#include "game/events/EventPart.h"

// Things for so many won levels of the event, each once.
class RewardPart : public EventPart {
 public:
    struct RewardEventData {
        int level = 0;
        Ref<Products::ProductsPack> pack;
        bool Received = false;
        bool IsOpen = false;   // before the player, who gets it when he takes it
    };
    std::vector<RewardEventData> rewards;

    void ApplyReward(int index);                                            // gives it
    void ReceivedReward(int index) { rewards[static_cast<size_t>(index)].Received = true; }   // who calls has given it
    int FirstWaiting(int completedLevels) const;                            // -1: nothing waits
    bool IsDone() const override;
    void EndEvent() override;                                               // gives what was reached and not opened
    void Save(EventData::SEvent& record) override;
    void Load(const EventData::SEvent& record) override;
};

// A currency of the event's own. Spare: no event has one yet.
class CurrencyPart : public EventPart {
 public:
    SoftCurrencyType currencyType = SoftCurrencyType::Stars;

    void OnInit() override;
    void Save(EventData::SEvent& record) override { record.currencyType = currencyType; }
};
