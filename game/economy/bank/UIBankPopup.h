#pragma once

#include "game/core/GenericConstant.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

class UIBaseSpecialOfferPopup;

// Where coins and packs are bought for money. Whoever opens it says from where the player comes: that is told with
// everything he buys. The window's template decides which of the two kinds of bank it is.
class UIBankPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_BANK;

    virtual SpecialOfferLocation Location() const = 0;
    virtual void OpenInit();                               // what is on offer now; again after each purchase
    virtual void AddPack(UIBaseSpecialOfferPopup* pack);
    virtual void RemovePack(UIBaseSpecialOfferPopup* pack) = 0;

    using UIPopupWindow::OpenPopup;
    void OpenPopup(const IntConstant& sourceType, const IntConstant& source, Callback callback, bool queue);
    void OpenWindow() override;
    void OpenWindow(const IntConstant& sourceType, const IntConstant& source);
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void CloseWindowAction() { CloseWindow({PopupCallbackType::None}); }

    // The one of this phone: where no money can be taken, it tells where coins come from instead.
    static const char* NameHere();
    static UIBankPopup* Find();
    // Opens that one; without a bank the player comes back at once.
    static void Open(const IntConstant& sourceType, const IntConstant& source, Callback callback);
};
