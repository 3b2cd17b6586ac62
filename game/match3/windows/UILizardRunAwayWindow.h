#pragma once

#include "game/match3/windows/UIOfferFailWindow.h"
#include "game/ui/windows/UIConstants.h"

// A lizard has left the board: it can be called back.
class UILizardRunAwayWindow : public UIOfferFailWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_LIZARD_RUN_AWAY;

    void OpenWindow() override;
    void ButtonPlayAction() override;

 protected:
    const char* PackKey() const override { return "LizzardsRunAwayProducts"; }
    bool IsSpecial(const Products::ProductSource& source) const override;
    void TellBought(int price, int count, int productActionId) override;
    const char* SpentOn() const override { return "LizardRefill"; }
};
