#pragma once

#include <vector>

#include "game/events/SpecialEventItem.h"

namespace PiggyBank {

class PiggyBankBuyIapEventPart;

// A pig that eats coins of won levels. What is in it is never given, only sold, and for less than the bank asks. Full, it
// shows itself once.
class PiggyBankEventItem : public SpecialEventItem {
 public:
    int ProductMovementSourceType = 0;        // for the back office

    int Balance() const { return m_Balance; }
    void SetBalance(int value);               // no more than it holds
    int MaxBalance() const;
    bool IsFull() const { return m_Balance >= MaxBalance(); }
    bool IsFullPopupShown = false;            // since it became full

    std::vector<PiggyBankBuyIapEventPart*> BuyIapParts() const;
    PiggyBankBuyIapEventPart* GetActiveBuyIapPart() const;   // the one for so many coins, else the first
    std::string GetDescription() const;
    std::string GetConfirm() const;

    bool IsAvailable() override;              // only where money can be taken
    void UpdateEvent() override;
    std::shared_ptr<EventData::SEvent> CreateNewSaveData() override;
    void Load(const EventData::SEvent& record) override;
    void Save(EventData::SEvent& record) override;

 private:
    int m_Balance = 0;
};

}   // namespace PiggyBank
