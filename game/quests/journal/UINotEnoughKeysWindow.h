#pragma once

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/SoftCurrencyType.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

// The player has too little of a currency for what he wants to begin. Its levels bring more.
class UINotEnoughKeysWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_NOT_ENOUGH_KEYS;

    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    Ref<UIText> title, description;
    Ref<UIImage> icon;

    void OpenWindow() override;
    void ButtonContinueAction();
    void ButtonCloseAction();
    void TryCloseWindowByEscapeButton() override { ButtonCloseAction(); }
};
