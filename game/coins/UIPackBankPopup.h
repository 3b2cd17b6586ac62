#pragma once

#include <vector>

#include "engine/animation/Tween.h"
#include "engine/ui/UIText.h"
#include "game/core/EventManager.h"
#include "game/core/SoftCurrencyType.h"
#include "game/economy/bank/UIBankPopup.h"
#include "game/economy/bank/UIProductsContainer.h"
#include "game/ui/lists/UIControlledGrid.h"
#include "game/ui/windows/UITweenWindowAnimation.h"

class UIScrollView;
class UISpecialPack;

// The bank in pages: products of the store, and the offers that are on now, the most important first.
class UIPackBankPopup : public UIBankPopup {
 public:
    struct Page {
        Ref<SceneObject> root;
        Ref<SceneObject> tab;                              // how its tab looks while it is open
        Ref<SceneObject> way;                              // the tab itself ...
        int fromPacks = 0;                                 // ... which comes with so many offers only
        int packsCapacity = 0;                             // so many of them at most; 0 is no limit
        Ref<ControlledLayout::UIControlledGrid> packsLayout;
        Ref<SceneObject> withoutPacks;                     // stands there while nothing is on offer
        Ref<UIProductsContainer> coinsContainer;
        Ref<UITweenWindowAnimation> coinsContainerAnimation;
    };

    std::vector<Page> pages;
    std::vector<Ref<UISpecialPack>> allPacks;
    float openAnimationDelay = 0.05f;                      // from one card to the next
    Ref<UIScrollView> scroll;
    Ref<UIText> coins;
    Ref<SceneObject> flyingCoin, coinsIcon;                // some of them fly there when the player gets more
    float coinsTextAnimationDurationMin = 0.5f, coinsTextAnimationDurationMax = 2;   // by how much it grows

    SpecialOfferLocation Location() const override { return SpecialOfferLocation::BankPack; }
    void OpenInit() override;
    void AddPack(UIBaseSpecialOfferPopup* pack) override;
    void RemovePack(UIBaseSpecialOfferPopup* pack) override;
    using UIBankPopup::OpenWindow;
    void OpenWindow() override;
    using UIBankPopup::CloseWindow;
    void CloseWindow() override;
    void OpenPage(int index);
    void ClosePage(int index);
    void LookMoreButton();
    int CurrentPage() const { return currentPage; }   // spare

    int CoinsValue() const { return m_coins; }   // spare
    void SetCoinsValue(int value);

    void WhenDestroyed() override;

 private:
    void OrderByPriority();
    void ShowTabs();
    void OpenPage(Page& page);
    void PlayOpenAnimation(Page& page, const std::vector<UISpecialPack*>& packs);
    bool IsPage(int index) const { return index >= 0 && index < static_cast<int>(pages.size()); }
    void OnCoinsChanged(SoftCurrencyType type, ValueChangedArgs<int> change);
    void ThrowCoins();
    void HideHUD();
    void StopListening();

    int currentPage = -1;
    int m_coins = 0;
    bool ordered = false;
    Tween counting;
};
