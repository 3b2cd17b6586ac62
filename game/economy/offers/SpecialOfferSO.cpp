#include "game/economy/offers/SpecialOfferSO.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/economy/offers/CombinedSpecialOffer.h"
#include "game/economy/offers/OfferAsset.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"
#include "game/economy/offers/UISaleNotificationContainer.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(SpecialOfferSO) {
    type.Base<Asset>();
    type.Fields<&SpecialOfferSO::popupName, &SpecialOfferSO::titleTextKey, &SpecialOfferSO::descriptionTextKey,
                &SpecialOfferSO::buttonTextKey, &SpecialOfferSO::soldOutButtonTextKey, &SpecialOfferSO::percentTextKey,
                &SpecialOfferSO::saleTextKey, &SpecialOfferSO::saleNotificationName,
                &SpecialOfferSO::rewardPrefabNameTemplate, &SpecialOfferSO::buySourceTypeId,
                &SpecialOfferSO::buySourceId, &SpecialOfferSO::additionalImages>();
}
DESCRIBE(CombinedSpecialOfferSO) {
    type.Base<SpecialOfferSO>();
    type.Field<&CombinedSpecialOfferSO::packs>();
}

std::string SpecialOfferSO::Localized(const std::string& key) {
    return key.empty() ? "" : Language::Get(key, Constants::LOCALIZATION_SHEET_SPECIAL_OFFERS);
}

// The template lends its name to the window that is being made: the window manager knows them by it.
UIBaseSpecialOfferPopup* SpecialOfferSO::GetSpecialOfferPopup(ISpecialOffer& offer) {
    UIMainController* windows = UIMainController::Instance();
    SceneObject* object = FindOfferAsset<SceneObject>(popupName);
    auto* original = object ? object->Get<UIBaseSpecialOfferPopup>() : nullptr;
    if (!windows || !original) return nullptr;
    const std::string name = original->nameId + offer.Id();
    if (windows->HasWindow(name)) return windows->GetWindow<UIBaseSpecialOfferPopup>(name);

    const bool isOfPark = offer.LocationFlags() == SpecialOfferLocation::Game;
    auto* bank = isOfPark ? nullptr : UIBankPopup::Find();
    if (!isOfPark && !bank) return nullptr;
    const std::string ownName = std::exchange(original->nameId, name);
    auto* made = dynamic_cast<UIBaseSpecialOfferPopup*>(windows->LoadWindowByPrefab(original, true, -1));
    original->nameId = ownName;
    made->object->name = name;
    const bool isOfGroup = dynamic_cast<SpecialOfferMiniPack*>(&offer) != nullptr;   // stands in the window of its group
    if (bank && !isOfGroup) bank->AddPack(made);
    made->Init(offer, *this);
    return made;
}

void SpecialOfferSO::ShowPopup(ISpecialOffer& offer) {
    if (auto* popup = GetSpecialOfferPopup(offer)) popup->OpenWindow(offer, *this);
}

SceneObject* SpecialOfferSO::GetNotificationElementPrefab() const { return FindOfferAsset<SceneObject>(saleNotificationName); }
void SpecialOfferSO::ShowNotificationItem(SpecialOffer& offer) {
    if (auto* icons = UISaleNotificationContainer::Find()) icons->ShowNotification(&offer);
}

SpecialOfferSO* CombinedSpecialOfferSO::GetPackSO(size_t index) const {
    if (packs.empty()) return nullptr;
    return packs[index < packs.size() ? index : 0];
}
