#include "game/events/piggybank/PiggyBankEventItem.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/events/EventRecords.h"
#include "game/events/piggybank/PiggyBankBuyIapEventPart.h"
#include "game/publisher/QvSDKManager.h"

using namespace PiggyBank;

DESCRIBE(PiggyBankEventItem) {
    type.Base<SpecialEventItem>();
    type.Field<&PiggyBankEventItem::ProductMovementSourceType>();
}

std::vector<PiggyBankBuyIapEventPart*> PiggyBankEventItem::BuyIapParts() const { return GetParts<PiggyBankBuyIapEventPart>(); }

int PiggyBankEventItem::MaxBalance() const {
    int most = 0;
    for (auto* part : BuyIapParts()) most = std::max(most, part->m_MaxValue);
    return most;
}

// What the store gives for the money is what is in the pig now, also for an order that comes late.
void PiggyBankEventItem::SetBalance(int value) {
    m_Balance = std::clamp(value, 0, MaxBalance());
    if (auto* part = GetActiveBuyIapPart()) part->SetGoods();
}

PiggyBankBuyIapEventPart* PiggyBankEventItem::GetActiveBuyIapPart() const {
    const auto parts = BuyIapParts();
    const auto active = std::ranges::find_if(parts, &PiggyBankBuyIapEventPart::IsActive);
    return active != parts.end() ? *active : parts.empty() ? nullptr
                                                           : parts.front();
}

std::string PiggyBankEventItem::GetDescription() const { return GetActiveBuyIapPart()->LocalizationInfo().MainDescription(m_Balance); }
std::string PiggyBankEventItem::GetConfirm() const { return GetActiveBuyIapPart()->LocalizationInfo().ConfirmDescription(m_Balance); }

bool PiggyBankEventItem::IsAvailable() { return QvSDKManager::IsShopReady() && SpecialEventItem::IsAvailable(); }

void PiggyBankEventItem::UpdateEvent() {
    SpecialEventItem::UpdateEvent();
    if (IsFull() && !std::exchange(IsFullPopupShown, true)) ShowPopup();
}

std::shared_ptr<EventData::SEvent> PiggyBankEventItem::CreateNewSaveData() { return std::make_shared<EventData::SPiggyBankEvent>(); }
void PiggyBankEventItem::Load(const EventData::SEvent& record) {
    SpecialEventItem::Load(record);
    if (auto* pig = dynamic_cast<const EventData::SPiggyBankEvent*>(&record)) SetBalance(pig->balance);
}
void PiggyBankEventItem::Save(EventData::SEvent& record) {
    SpecialEventItem::Save(record);
    if (auto* pig = dynamic_cast<EventData::SPiggyBankEvent*>(&record)) pig->balance = m_Balance;
}
