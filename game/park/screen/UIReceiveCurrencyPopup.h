#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/SoftCurrencyType.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

class UICurrencyItem;
class UIGameWindow;

// Tells how the player comes to more of a currency, and takes him there.
class UIReceiveCurrencyPopup : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_RECEIVE_CURRENCY;

    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    std::vector<Ref<UIImage>> currencyIcons;
    std::vector<Ref<UIText>> currencyReceiveTexts, currencyCompleteTasksTexts;
    std::vector<Ref<UIRect>> toTween;            // pop up one after the other
    float duration = 0.5f;

    void OpenWindow() override;
    void OnContinueButtonClick();

 private:
    void HideParts();

    Ref<UIGameWindow> gameUI;
    Ref<UICurrencyItem> currencyItem;
    Tween tween;
};

// The same for stars, which levels bring.
class UIReceiveKeysPopup : public UIBaseWindow {
 public:
    void OnContinueButtonClick();
};
