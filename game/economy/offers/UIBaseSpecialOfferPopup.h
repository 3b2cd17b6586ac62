#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIText.h"
#include "game/content/texts/ILocalize.h"
#include "game/economy/products/FirstTap.h"
#include "game/ui/windows/UIPopupWindow.h"

class ISpecialOffer;
class SpecialOfferSO;
class UIElementPlacement;

// The window of one offer. It is made once and stays with its offer.
class UIBaseSpecialOfferPopup : public UIPopupWindow, public ILocalize {
 public:
    Ref<UIText> _titleTextElement, _descriptionTextElement;

    int Priority() const;
    const ISpecialOffer* Offer() const { return _specialOffer; }

    virtual void OpenWindow(ISpecialOffer& offer, SpecialOfferSO& look);
    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    virtual void OnBuyButtonClick();
    virtual void UpdateElements();                 // closes when the offer is over
    virtual void Init(ISpecialOffer& offer, SpecialOfferSO& look);
    void OnLanguageSwitch() override;

 protected:
    virtual void MakeContents() {}                 // once
    virtual bool IsOfPark() const;                 // on its own; all others stand in the bank
    std::vector<Ref<SceneObject>> MakeRewards(UIElementPlacement* places) const;   // all of them, each on its place
    void MakeRewards(SceneObject* row, bool usePlus) const;   // all but the coins, which have a number of their own
    std::string CoinsText() const;
    static void Write(UIText* label, const std::string& text);

    ISpecialOffer* _specialOffer = nullptr;        // the controller's
    Ref<SpecialOfferSO> _specialOfferSO;
    bool init = false;

 private:
    FirstTap tap;
};
