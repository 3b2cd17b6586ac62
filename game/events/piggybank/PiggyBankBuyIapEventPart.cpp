#include "game/events/piggybank/PiggyBankBuyIapEventPart.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/content/texts/Language.h"
#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/IapController.h"
#include "game/events/piggybank/PiggyBankEventItem.h"
#include "game/publisher/QvSDKManager.h"
#include "game/save/StorageController.h"

using namespace PiggyBank;

DESCRIBE(PiggyBankBuyIapEventPart) {
    using Part = PiggyBankBuyIapEventPart;
    type.Base<EventPart>();
    type.Fields<&Part::m_Multipler, &Part::m_StartValue, &Part::m_MinValue, &Part::m_MaxValue, &Part::m_IapProductKey,
                &Part::m_LocalizationReadyInfo, &Part::m_LocalizationNotReadyInfo, &Part::buySourceTypeId,
                &Part::buySourceId>();
}
DESCRIBE(PiggyBankBuyIapFromMinToMaxEventPart) { type.Base<PiggyBankBuyIapEventPart>(); }
DESCRIBE(PiggyBankBuyIapOnlyMinEventPart) { type.Base<PiggyBankBuyIapEventPart>(); }
DESCRIBE(PiggyBankLocalizationInfo) {
    type.Fields<&PiggyBankLocalizationInfo::m_Min, &PiggyBankLocalizationInfo::m_Max,
                &PiggyBankLocalizationInfo::m_SheetKey, &PiggyBankLocalizationInfo::m_MainDescriptionKey,
                &PiggyBankLocalizationInfo::m_ConfirmDescriptionKey>();
}

std::string PiggyBankLocalizationInfo::Text(const std::string& key, int balance) const {
    return FormatText(Language::Get(key, m_SheetKey), balance, m_Min, m_Max, m_Max - balance, balance - m_Min);
}

PiggyBankEventItem& PiggyBankBuyIapEventPart::Pig() const { return static_cast<PiggyBankEventItem&>(Owner()); }

void PiggyBankBuyIapEventPart::OnInit() {
    SetGoods();
    if (!std::exchange(isListening, true)) Core::EventManager::AddHandler(this);
}

bool PiggyBankBuyIapEventPart::IsActive() const { return Pig().Balance() >= m_StartValue && Pig().Balance() <= m_MaxValue; }
int PiggyBankBuyIapEventPart::GetReward() const { return Pig().Balance(); }
bool PiggyBankBuyIapFromMinToMaxEventPart::IsReadyToBuy() const { return Pig().Balance() >= m_MinValue && Pig().Balance() <= m_MaxValue; }

IAPProduct* PiggyBankBuyIapEventPart::IapProduct() const {
    IAPProduct* product = IapController::HasInstance() ? IapController::Instance()->GetProduct(m_IapProductKey) : nullptr;
    if (product) product->SetAsOfferProduct(true);
    return product;
}

void PiggyBankBuyIapEventPart::SetGoods() const {
    if (IAPProduct* product = IsReadyToBuy() ? IapProduct() : nullptr) product->RewardsList.Rewards = {std::make_shared<CoinsReward>(GetReward())};
}

// Nothing is paid for what the store could not give.
void PiggyBankBuyIapEventPart::BuyIapProduct(std::function<void()> callback) {
    if (!IapProduct()) return Log::Error("Nobody can buy '{}': the store does not know it", m_IapProductKey);
    OnBuyIap = std::move(callback);
    SetGoods();
    IapController& store = *IapController::Instance();
    store.CurrentSourceTypeIDConst = buySourceTypeId;
    store.CurrentSourceIDConst = buySourceId;
    store.MovementSourceTypeId = Pig().ProductMovementSourceType;
    store.MovementSourceId = Pig().id;
    QvSDKManager::OnPurchase(PAY_POINT);
}

// The store has given the coins in this frame.
void PiggyBankBuyIapEventPart::ResultTransaction(IAPProduct* product, IAP::TXN_RESULT result, const std::string&, const std::string&, bool) {
    if (result != IAP::TXN_RESULT::Authorized || !product || product->Key != m_IapProductKey || !IsReadyToBuy()) return;
    Pig().SetBalance(0);
    Pig().IsFullPopupShown = false;
    StorageController::Instance()->SaveAll(false);
    if (auto told = std::exchange(OnBuyIap, nullptr)) told();
}
