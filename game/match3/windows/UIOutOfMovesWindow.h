#pragma once

#include "game/match3/windows/UIOfferFailWindow.h"
#include "game/ui/windows/UIConstants.h"

// No moves are left: some more can be bought, the first time also for a video.
class UIOutOfMovesWindow : public UIOfferFailWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_OUT_OF_MOVES;

    static constexpr const char* FREE = "FUEaddStepsFree";

    Ref<SceneObject> watchVideoButton, _freeCoinsButton;

    void OpenWindow() override;
    void ButtonWatchVideoAction();
    void FreeCoinsButtonAction();
    void ButtonAdvertisementAction();   // the offer, for free
    void SetFUEMode(bool value) { fueMode = value; }

 protected:
    const char* PackKey() const override { return "OutOfMovesProducts"; }
    bool IsSpecial(const Products::ProductSource& source) const override;
    bool IsFree() const override { return fueMode; }
    std::string PriceText(int price) const override;
    void TellBought(int price, int count, int productActionId) override;
    const char* SpentOn() const override { return "OutOfMovesRefill"; }
    void AfterBuying() override;
    void AfterTryAgain() override;

 private:
    bool fueMode = false;               // a tutorial gives the offer away
};
