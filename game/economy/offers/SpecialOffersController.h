#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/OneInGame.h"
#include "game/economy/offers/ISpecialOffer.h"

class CombinedSpecialOffer;
class OfferSegment;
class SpecialOffer;
class SpecialOfferSO;
class StoreSpecialOffer;

// All offers of this release, and when each of them comes up: as a window or an icon in the park, as a card in the bank,
// or when the hearts have run out. They are read from "bundles_iap.json" a moment after the start.
class SpecialOffersController : public OneInGame<SpecialOffersController> {
 public:
    static constexpr int FIRST_LEVEL = 8;   // who is new has the story and its lessons; from here on offers come by themselves

    SpecialOffersController();
    ~SpecialOffersController();

    void OnGotSpecialOffers();
    void AddOffersByJson(const std::string& text);
    OfferSegment* GetSegmentById(std::string_view id) const;
    SpecialOffer* GetByKey(std::string_view id) const;
    SpecialOfferSO* GetSpecialOfferSO(const SpecialOffer& offer) const;

    // --- which one. The condition is asked of those with the highest priority only.
    using Condition = std::function<bool(const SpecialOffer&)>;
    std::vector<SpecialOffer*> GetOffersWithHighestPriority(SpecialOfferLocation location) const;
    SpecialOffer* GetOfferWithHighestPriority(SpecialOfferLocation location, const Condition& condition = {}) const;   // by lot

    // --- to the player
    bool ShowSpecialOffer(SpecialOffer& offer);
    void ShowRandomSpecialOffer(SpecialOfferLocation location);
    void UpdateSpecialOfferNotificationOnDefaultLocation();
    void ReportSpecialOfferWindowStateChange(bool isOpen);
    void UpdateTimedOffers();                      // once a second

    // --- in the bank
    void InitBankOffers(SpecialOfferLocation location);
    StoreSpecialOffer* GetBankSpecialOffer(std::string_view productKey) const;   // that stands in for this product
    void UpdateBankOffers();
    void UpdateCombinedOffers();

    // --- as products of the store
    std::vector<ISpecialOfferProduct*> GetSpecialOffersProducts() const;
    std::vector<ISpecialOfferProduct*> GetProductsByLocation(SpecialOfferLocation location) const;

 private:
    bool TryShowRandomSpecialOfferOnLocation();
    bool ShowSpecialOfferNotificationOnLocation();
    void UpdateOffers(const std::vector<SpecialOffer*>& offers);

    std::vector<std::unique_ptr<SpecialOffer>> _specialOffers;
    std::vector<std::unique_ptr<OfferSegment>> _segments;
    std::vector<SpecialOffer*> _bankOffers;
    bool _isOfferShownOnDefaultLocation = false;
};
