#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/content/bundles/AssetBundleObject.h"
#include "game/core/GenericConstant.h"

class ISpecialOffer;
class SceneObject;
class SpecialOffer;
class UIBaseSpecialOfferPopup;

// How an offer is shown: its window, its words, its icon beside the park.
class SpecialOfferSO : public Asset {
 public:
    std::string popupName;                         // of the window's template, in the bundle "uibundle"
    std::string titleTextKey, descriptionTextKey, buttonTextKey, soldOutButtonTextKey, percentTextKey, saleTextKey;
    std::string saleNotificationName;              // of the icon's template; without one it has no icon
    std::string rewardPrefabNameTemplate = "reward_{0}";
    IntConstant buySourceTypeId, buySourceId;      // how the bank calls what is bought from here
    std::vector<AssetBundleSprite> additionalImages;

    // Each offer has a window of its own, made when it is first asked for.
    UIBaseSpecialOfferPopup* GetSpecialOfferPopup(ISpecialOffer& offer);
    void ShowPopup(ISpecialOffer& offer);
    void ShowNotificationItem(SpecialOffer& offer);
    SceneObject* GetNotificationElementPrefab() const;

    std::string GetLocalizedTitleText() const { return Localized(titleTextKey); }
    std::string GetLocalizedDescriptionText() const { return Localized(descriptionTextKey); }
    std::string GetLocalizedButtonText() const { return Localized(buttonTextKey); }
    std::string GetLocalizedPercentText() const { return Localized(percentTextKey); }

 private:
    static std::string Localized(const std::string& key);   // empty for an empty key
};

class CombinedSpecialOfferSO : public SpecialOfferSO {
 public:
    std::vector<Ref<SpecialOfferSO>> packs;
    SpecialOfferSO* GetPackSO(size_t index) const;          // the first one serves for those beyond the last
};
