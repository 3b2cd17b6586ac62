#pragma once

#include <vector>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/economy/bank/UIPacksContainer.h"
#include "game/economy/bank/UIProductsContainer.h"
#include "game/ui/lists/UIScrollRect.h"

class UIOfferBankPopup;

// The pages of that bank. The marks of its tabs are the brighter, the nearer their page. Spare: our bank is another
// one.
class UIScrollRectBank : public UIScrollRect {
 public:
    Ref<UIOfferBankPopup> bank;
    std::vector<Ref<UIImage>> tabs;                // of the coins, the packs, the offers
    std::vector<Ref<UIImage>> activeTabs;

    void Init() override;
    void EachFrame() override;
    static float AlphaOf(int tab, int pages, float position);
};

// The bank in three tabs that are pulled along: offers, packs, coins.
class UIOfferBankPopup : public UIBankPopup {
 public:
    Ref<UIScrollRectBank> scrollRect;
    Ref<UIProductsContainer> productsContainer;
    Ref<UIPacksContainer> packsContainer;
    Ref<UIButton> offersTabButton, packsTabButton, coinsTabButton;

    SpecialOfferLocation Location() const override { return SpecialOfferLocation::Default; }
    void OpenInit() override;
    void AddPack(UIBaseSpecialOfferPopup* pack) override;
    void RemovePack(UIBaseSpecialOfferPopup* pack) override;
    void UpdateTabs();
};
