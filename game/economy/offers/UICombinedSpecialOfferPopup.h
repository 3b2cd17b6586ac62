#pragma once

#include <vector>

#include "game/economy/offers/OfferTimer.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"
#include "game/ui/lists/UIControlledGrid.h"

// Several packs in one window. What was bought once and for all leaves it.
class UICombinedSpecialOfferPopup : public UIBaseSpecialOfferPopup {
 public:
    Ref<ControlledLayout::UIControlledGrid> packsLayout;
    float openAnimationDelay = 0.2f;
    std::vector<Ref<UIBaseSpecialOfferPopup>> allPacks;
    OfferTimer timer;

    void OpenWindow() override;
    using UIBaseSpecialOfferPopup::CloseWindow;
    using UIBaseSpecialOfferPopup::OpenWindow;
    void CloseWindow() override;
    void UpdateElements() override;

 protected:
    void MakeContents() override;

 private:
    void AddPack(UIBaseSpecialOfferPopup* pack);
    void UpdatePacks();
};
